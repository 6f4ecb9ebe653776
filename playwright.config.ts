import { existsSync } from 'node:fs'
import { defineConfig } from '@playwright/test'

// `npm test` names the one it has found or installed; without any, Playwright takes its own.
const CHROMIUM =
  process.env.CHROMIUM ??
  ['/usr/bin/chromium-headless-shell', '/usr/bin/chromium'].find((yol) => existsSync(yol))

// Journeys at phone size. The phone's own time zone must never show, so it isn't Istanbul's.
export default defineConfig({
  testDir: 'e2e',
  globalSetup: './e2e/derlemeYasi.ts',
  fullyParallel: true,
  // The unit tests and bundles of `npm test` need the rest of the machine.
  workers: '75%',
  forbidOnly: Boolean(process.env.CI),
  // Only what is stuck fails: a busy machine may take ten times as long.
  timeout: 240_000,
  expect: { timeout: 60_000 },
  use: {
    viewport: { width: 390, height: 844 },
    locale: 'tr-TR',
    timezoneId: 'America/New_York',
    launchOptions: { executablePath: CHROMIUM },
    // Pictures of every step would cost a quarter of the machine's time.
    trace: { mode: 'retain-on-failure', screenshots: false },
  },
})
