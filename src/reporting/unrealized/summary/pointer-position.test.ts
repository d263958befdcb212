import { getPointerPosition } from './pointer-position';

const taxationStatementType = { key: 'short', title: 'Short-term', shortTitle: 'Short' };

describe('pointer position', () => {
  // What is realized, with a sale simulated, and the losses and gains that are left to sell.
  it.each([
    ['nothing changed', 100, 100, -60, 400, 0.5],
    ['half of the gains', 100, 300, -60, 400, 0.75],
    ['more than the gains', 100, 900, -60, 400, 1],
    ['a tenth of the losses', 0, -5, -50, 400, 0.45],
    ['all losses, in spite of gains before', 100, 40, -60, 400, 0],
    ['gains after a loss', -500, -300, -60, 400, 0.75],
    ['losses after a loss', -500, -530, -60, 400, 0.25],
    ['a gain without a scale', 100, 300, -60, undefined, 0.5],
    ['tax-free, down to a quarter', 1000, 250, undefined, undefined, 0.25],
    ['tax-free, a gain', 1000, 1500, undefined, undefined, 1],
    ['tax-free, down to a loss', 1000, -100, undefined, undefined, 0],
    ['tax-free, nothing changed', 1000, 1000, undefined, undefined, 1],
    ['tax-free, gains after a loss', -47, 2135, undefined, undefined, 1],
    ['tax-free, half of a loss made good', -40, -20, undefined, undefined, 0.75],
    ['tax-free, half a loss more', -40, -60, undefined, undefined, 0.25],
    ['tax-free, the first gain', 0, 10, undefined, undefined, 1],
    ['tax-free, the first loss', 0, -10, undefined, undefined, 0],
    ['tax-free, nothing at all', 0, 0, undefined, undefined, 0.5],
  ])('%s', (_, total, simulatedReturn, unrealizedLosses, unrealizedGains, expected) => {
    const position = getPointerPosition({
      taxationStatementType,
      total,
      simulatedReturn,
      unrealizedLosses,
      unrealizedGains,
    });
    expect(position).toBeCloseTo(expected);
  });
});
