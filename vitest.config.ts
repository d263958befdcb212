// Under UTC most date faults stay hidden.
process.env.TZ = 'America/New_York';

// Joins what Angular's test builder sets by itself.
export default {
  test: {
    // Modules keep things (the user's time zone, a stubbed browser function), which must not reach the next test file.
    isolate: true,
    restoreMocks: true,
  },
};
