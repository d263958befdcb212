// One form of the code is enough for what is shown here: version 4, the lowest correction, mask 0.
const SIZE = 33;
const DATA_LENGTH = 80;
const CORRECTION_LENGTH = 20;
const MAX_TEXT = DATA_LENGTH - 2;
/** Says which correction and mask a reader has to expect. */
const FORMAT = 0x77c4;

/** A picture that a phone reads as the text, of up to 78 characters. */
export function drawQrCode(text: string): string {
  const bytes = [...new TextEncoder().encode(text)];
  if (bytes.length > MAX_TEXT) {
    throw new Error(`A QR code of this size holds ${MAX_TEXT} bytes, not ${bytes.length}`);
  }
  const squares = squaresOf(bytes).flatMap((row, y) =>
    row.flatMap((isDark, x) => (isDark ? `M${x} ${y}h1v1h-1z` : [])),
  );
  return `<svg xmlns="http://www.w3.org/2000/svg" width="200" height="200" viewBox="-4 -4 41 41" shape-rendering="crispEdges"><path fill="#fff" d="M-4-4h41v41H-4z"/><path d="${squares.join('')}"/></svg>`;
}

function squaresOf(bytes: number[]): boolean[][] {
  const data = dataOf(bytes);
  const bits = [...data, ...correctionOf(data)].flatMap(byte => bitsOf(byte, 8));
  const squares = patterns();
  let next = 0;
  // Up and down in columns of two, from the right; column 6 is taken by a pattern.
  for (let right = SIZE - 1; right > 0; right -= right === 8 ? 3 : 2) {
    const isUpward = ((right + 1) & 2) === 0;
    for (let step = 0; step < SIZE; step++) {
      const y = isUpward ? SIZE - 1 - step : step;
      const row = squares[y] ?? [];
      for (const x of [right, right - 1]) {
        row[x] ??= (bits[next++] ?? false) !== ((x + y) % 2 === 0);
      }
    }
  }
  return squares.map(row => row.map(Boolean));
}

/** What every code of this form has in common; the other squares are still undefined. */
function patterns(): (boolean | undefined)[][] {
  const squares = Array.from({ length: SIZE }, () => new Array<boolean | undefined>(SIZE).fill(undefined));
  const set = (x: number, y: number, isDark: boolean) => {
    const row = squares[y];
    if (row && x >= 0 && x < SIZE) row[x] = isDark;
  };
  /** Rings around a centre; those of the given distances are light. */
  const target = (centreX: number, centreY: number, radius: number, light: number[]) => {
    for (let y = -radius; y <= radius; y++) {
      for (let x = -radius; x <= radius; x++) {
        set(centreX + x, centreY + y, !light.includes(Math.max(Math.abs(x), Math.abs(y))));
      }
    }
  };
  for (let index = 0; index < SIZE; index++) {
    set(6, index, index % 2 === 0);
    set(index, 6, index % 2 === 0);
  }
  target(3, 3, 4, [2, 4]);
  target(SIZE - 4, 3, 4, [2, 4]);
  target(3, SIZE - 4, 4, [2, 4]);
  target(SIZE - 7, SIZE - 7, 2, [1]);
  bitsOf(FORMAT, 15)
    .reverse()
    .forEach((isDark, index) => {
      set(8, index < 6 ? index : index < 8 ? index + 1 : SIZE - 15 + index, isDark);
      set(index < 8 ? SIZE - 1 - index : index === 8 ? 7 : 14 - index, 8, isDark);
    });
  set(8, SIZE - 8, true);
  return squares;
}

/** The kind "bytes", their number, the bytes and what fills up the rest. */
function dataOf(bytes: number[]): number[] {
  const halves = [
    4,
    bytes.length >> 4,
    bytes.length & 15,
    ...bytes.flatMap(byte => [byte >> 4, byte & 15]),
    0,
  ];
  const data = Array.from(
    { length: halves.length / 2 },
    (_, index) => ((halves[index * 2] ?? 0) << 4) | (halves[index * 2 + 1] ?? 0),
  );
  return Array.from({ length: DATA_LENGTH }, (_, index) => {
    return data[index] ?? ((index - data.length) % 2 === 0 ? 0xec : 0x11);
  });
}

/** The remainder that lets a reader mend what it misread (Reed-Solomon). */
function correctionOf(data: number[]): number[] {
  let generator = [1];
  for (let power = 0, root = 1; power < CORRECTION_LENGTH; power++, root = multiply(root, 2)) {
    generator = [...generator, 0].map((factor, index) => factor ^ multiply(generator[index - 1] ?? 0, root));
  }
  const rest = [...data, ...new Array<number>(CORRECTION_LENGTH).fill(0)];
  for (let index = 0; index < data.length; index++) {
    const factor = rest[index] ?? 0;
    generator.forEach(
      (each, offset) => (rest[index + offset] = (rest[index + offset] ?? 0) ^ multiply(each, factor)),
    );
  }
  return rest.slice(data.length);
}

/** In the field of 256 elements that the codes reckon in. */
function multiply(a: number, b: number): number {
  let product = 0;
  for (let bit = 7; bit >= 0; bit--) {
    product = (product << 1) ^ ((product >> 7) * 0x11d);
    product ^= ((b >> bit) & 1) * a;
  }
  return product;
}

function bitsOf(value: number, length: number): boolean[] {
  return Array.from({ length }, (_, index) => ((value >> (length - 1 - index)) & 1) === 1);
}
