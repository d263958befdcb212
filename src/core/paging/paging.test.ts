import { Breakpoint } from '../vocabulary/layout';
import { getDefaultMeta, paginate } from './paging';

describe('paging', () => {
  it.each([
    [{ breakpoint: Breakpoint.Phone, pageSize: 20 }, 50],
    [{ breakpoint: Breakpoint.TabletLg }, 50],
    [{ breakpoint: Breakpoint.DesktopMd, pageSize: 20 }, 20],
    [{ breakpoint: Breakpoint.DesktopMd }, 10],
    [{}, 10],
  ])('starts a list under %j with %i entries a page', (options, pageSize) =>
    expect(getDefaultMeta(options)).toEqual({ page: 1, pageSize, total: 0 }),
  );

  it('cuts one page out of a list, shorter at its end', () => {
    const entries = [0, 1, 2, 3, 4, 5, 6, 7, 8, 9];
    expect([paginate(entries, 1, 4), paginate(entries, 3, 4), paginate(entries, 4, 4)]).toEqual([
      [0, 1, 2, 3],
      [8, 9],
      [],
    ]);
  });
});
