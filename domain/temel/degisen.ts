/** What a form holds now and didn't before. Whole values count, so each side needs its keys in one order. */
export function degisenAlanlar<Form extends object>(
  eski: Partial<Form>,
  yeni: Form,
): Partial<Form> {
  const degisti = (alan: string) =>
    JSON.stringify(yeni[alan as keyof Form]) !== JSON.stringify(eski[alan as keyof Form])
  return Object.fromEntries(Object.entries(yeni).filter(([alan]) => degisti(alan))) as Partial<Form>
}
