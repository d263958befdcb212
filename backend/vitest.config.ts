import { defineConfig } from 'vitest/config';

// Under UTC most date faults stay hidden.
process.env.TZ = 'America/New_York';

// Plain Node, apart from the client's tests: `npm run test:backend`.
export default defineConfig({
  cacheDir: '../.cache/vitest',
  test: { include: ['**/*.test.ts'], environment: 'node' },
});
