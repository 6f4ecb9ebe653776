import { defineConfig } from 'vitest/config'

// Rule, store and server tests run on Node, where the browser's platform modules stand in for a phone's.
export default defineConfig({
  resolve: {
    tsconfigPaths: true,
    extensions: ['.web.tsx', '.web.ts', '.tsx', '.ts', '.mjs', '.js', '.json'],
  },
  test: {
    setupFiles: ['scripts/telefonMotoru.ts'],
    include: ['**/*.test.{ts,tsx}'],
    exclude: ['node_modules', 'dist', 'e2e'],
    // Some derive keys for real, which takes its time on a small or busy machine.
    testTimeout: 60_000,
    hookTimeout: 60_000,
  },
})
