/**
 * For tests: gives canvases a size and a brush that paints nothing, so that the real charting libraries run.
 * Returns the texts that they paint.
 */
export function fakeCanvas(width: number, height: number): string[] {
  const painted: string[] = [];
  vi.spyOn(HTMLCanvasElement.prototype, 'getContext').mockImplementation(function (this: HTMLCanvasElement) {
    const own: Record<string | symbol, unknown> = {
      canvas: this,
      measureText: (text: string) => ({ width: text.length * 6 }),
      fillText: (text: string) => painted.push(text),
      createLinearGradient: () => ({ addColorStop: () => undefined }),
      getImageData: () => ({ data: [0, 0, 0, 255] }),
    };
    const nothing = () => undefined;
    return new Proxy(own, { get: (target, name) => (name in target ? target[name] : nothing) }) as never;
  });
  for (const [name, value] of [
    ['clientWidth', width],
    ['clientHeight', height],
  ] as const) {
    vi.spyOn(HTMLElement.prototype, name, 'get').mockReturnValue(value);
  }
  vi.spyOn(HTMLElement.prototype, 'getBoundingClientRect').mockReturnValue(new DOMRect(0, 0, width, height));
  return painted;
}
