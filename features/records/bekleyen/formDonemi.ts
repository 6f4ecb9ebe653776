// Forms end with the shop's screens: when the user changes to another shop, the session is over, or the
// phone has closed the app. From then on what they have left on the phone is offered. Until then the open
// form has it, and nobody has to be led there.

let donem = ''

/** Stands in for that time where something else took the form down, so that it is offered at once. */
export const KAPANDI = 'kapandi'

/** Names the time in which the forms of now are open. */
export const formDonemi = () => donem

/** The shop's screens begin anew. */
export function yeniFormDonemi(): void {
  donem = `${Date.now()}.${Math.random()}`
}
