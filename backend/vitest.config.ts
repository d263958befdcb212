import { defineConfig } from 'vitest/config';

// Under UTC most date faults stay hidden.
process.env.TZ = 'America/New_York';

// Plain Node, apart from the client's tests: `npm run test:backend`.
export default defineConfig({
  cacheDir: '../.cache/vitest',
  // Some tests walk through all rows of a large account, which takes its time on a busy machine.
  test: { include: ['**/*.test.ts'], environment: 'node', testTimeout: 30_000 },
});
