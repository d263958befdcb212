import { followFinger } from './finger';

describe('followFinger', () => {
  it.each([
    [
      'follows a finger that moves sideways',
      [
        [104, 51],
        [110, 55],
        [90, 200],
      ],
      'pointerup',
      [110, 90, null],
    ],
    [
      'leaves a finger alone that scrolls the page',
      [
        [101, 70],
        [104, 120],
      ],
      'pointercancel',
      [null],
    ],
    ['ignores a tap', [], 'pointerup', [null]],
  ])('%s', (_, moves, end, expected) => {
    const element = document.createElement('div');
    const places: (number | null)[] = [];
    followFinger(element).subscribe(place => places.push(place));
    const send = (name: string, [clientX, clientY]: number[] = [100, 50], pointerType = 'touch') =>
      element.dispatchEvent(new PointerEvent(name, { clientX, clientY, pointerType }));
    send('pointerdown', [0, 0], 'mouse');
    send('pointermove', [50, 0], 'mouse');
    send('pointerdown');
    moves.forEach(move => send('pointermove', move));
    send(end);
    send('pointermove', [300, 50]);
    expect(places).toEqual(expected);
  });
});
