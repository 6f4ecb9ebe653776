import { defineConfig } from 'vitest/config'

/** What runs on Node alone, and may use all that it has. */
const NODE_TESTLERI = ['server/**/*.test.ts', 'scripts/**/*.test.ts']

// Rule, store and server tests run on Node, where the browser's platform modules stand in for a phone's.
export default defineConfig({
  resolve: {
    tsconfigPaths: true,
    extensions: ['.web.tsx', '.web.ts', '.tsx', '.ts', '.mjs', '.js', '.json'],
  },
  test: {
    projects: [
      {
        extends: true,
        test: {
          name: 'phone',
          setupFiles: ['scripts/telefonMotoru.ts'],
          include: ['**/*.test.{ts,tsx}'],
          exclude: ['node_modules', 'dist', 'e2e', ...NODE_TESTLERI],
        },
      },
      {
        extends: true,
        test: {
          name: 'server',
          include: NODE_TESTLERI,
        },
      },
    ],
    // Some derive keys for real or play a shop's whole year. Only what is stuck fails: a busy machine may take ten
    // times as long.
    testTimeout: 240_000,
    hookTimeout: 240_000,
  },
})
