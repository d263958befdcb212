import type { FilterOption } from '@core/filter/filter-option';
import { DsCheckedState } from '@design-system/tokens/tokens';
import {
  changeGroupSelection,
  getParentStateByChildState,
  restoreListSelections,
  uncheckOption,
} from './option-tree';

const { CHECKED, INTERMEDIATE, UNCHECKED } = DsCheckedState;
const signs = { [CHECKED]: '+', [INTERMEDIATE]: '~', [UNCHECKED]: '-' };

/** "~P(+a -b)" is a partly checked option P with its sub-options. */
function read(text: string): FilterOption[] {
  const levels: FilterOption[][] = [[]];
  for (const [token, sign, id = ''] of text.matchAll(/([+~-])(\w)|[()]/g)) {
    const level = levels.at(-1)!;
    if (token === '(') levels.push((level.at(-1)!.subOptions = []));
    else if (token === ')') levels.pop();
    else level.push({ id, label: id, state: [CHECKED, INTERMEDIATE, UNCHECKED]['+~-'.indexOf(sign!)]! });
  }
  return levels[0]!;
}

const write = (options: FilterOption[]): string =>
  options
    .map(({ id, state, subOptions }) => `${signs[state]}${id}${subOptions ? `(${write(subOptions)})` : ''}`)
    .join(' ');

type Change = (options: FilterOption[]) => FilterOption[];
const check =
  (id: string): Change =>
  options =>
    changeGroupSelection(options, id, CHECKED);
const clear =
  (id: string): Change =>
  options =>
    changeGroupSelection(options, id, UNCHECKED);
const prefill =
  (...ids: string[]): Change =>
  options =>
    restoreListSelections(options, new Map(ids.map(id => [id, true])));
const remove =
  (id: string): Change =>
  options =>
    uncheckOption(options, id);

describe('option tree', () => {
  it.each([
    ['a part of the sub-options', '-P(-a -b) -c', check('a'), '~P(+a -b) -c'],
    ['the last sub-option', '~P(+a -b) -c', check('b'), '+P(+a +b) -c'],
    ['a parent with all below it', '~P(+a -Q(-b)) -c', check('P'), '+P(+a +Q(+b)) -c'],
    ['a parent turned off', '~P(+a ~Q(+b -c))', clear('P'), '-P(-a -Q(-b -c))'],
    ['a partly checked child counts as none', '-P(-Q(-a -b) -c)', check('a'), '-P(~Q(+a -b) -c)'],
    ['but not for a prefill', '-P(-Q(-a -b) -c)', prefill('a'), '~P(~Q(+a -b) -c)'],
    ['a prefilled parent', '-P(-Q(-a -b) -c) +d', prefill('P'), '+P(+Q(+a +b) +c) -d'],
    ['prefilled sub-options fill their parent', '-P(-a -b)', prefill('a', 'b', 'x'), '+P(+a +b)'],
    ['an empty prefill', '~P(+a -b) +c', prefill(), '-P(-a -b) -c'],
    ['a removed sub-option takes its parent along', '+P(+a +b) -Q(+c)', remove('a'), '~P(-a +b) -Q(+c)'],
    ['a removed parent leaves its sub-options', '+P(+a +b)', remove('P'), '-P(+a +b)'],
  ])('%s', (_, before, change, after) => {
    const options = read(before);
    expect(write(change(options))).toBe(after);
    expect(write(options)).toBe(before);
  });

  it.each([
    ['+a -b -c', CHECKED, INTERMEDIATE],
    ['+a +b +c', CHECKED, CHECKED],
    ['-a -b', UNCHECKED, UNCHECKED],
    ['~P(-a +b)', UNCHECKED, CHECKED],
    ['~P(+a -b)', CHECKED, UNCHECKED],
  ])('the heading of %s after a change to %s is %s', (options, state, heading) => {
    expect(getParentStateByChildState(read(options), state)).toBe(heading);
  });
});
