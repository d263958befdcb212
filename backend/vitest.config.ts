import { defineConfig } from 'vitest/config';

// Plain Node, apart from the client's tests: `npx vitest run --root backend`.
export default defineConfig({
  cacheDir: '../.cache/vitest',
  test: { include: ['**/*.test.ts'], environment: 'node' },
});
