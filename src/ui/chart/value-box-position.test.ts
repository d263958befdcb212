import { placeValueBox } from './value-box-position';

describe('placeValueBox', () => {
  it.each([
    ['left of the pointer, above the point', { x: 500, y: 200 }, 320, { left: 330, top: 105 }],
    ['not over the left edge', { x: 100, y: 200 }, 320, { left: 0, top: 105 }],
    ['below a high point', { x: 500, y: 60 }, 320, { left: 330, top: 75 }],
    ['not over the lower edge', { x: 500, y: 60 }, 150, { left: 330, top: 35 }],
  ])('%s', (_, point, clientHeight, expected) => {
    expect(placeValueBox(point, 170, { clientWidth: 600, clientHeight })).toEqual(expected);
  });
});
