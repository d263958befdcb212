import type { FilterOption } from '@core/filter/filter-option';
import { DsCheckedState } from '@design-system/tokens/tokens';

// The rules by which the options of a filter are checked. Each function gives new records and leaves the old ones as
// they are. How parents and headings follow from what lies below them is what users of the lists are used to, the
// surprising cases included.

type Options = readonly FilterOption[];
type Id = FilterOption['id'];

const { CHECKED, INTERMEDIATE, UNCHECKED } = DsCheckedState;

function setState(option: FilterOption, state: DsCheckedState): FilterOption {
  return { ...option, state, subOptions: option.subOptions?.map(subOption => setState(subOption, state)) };
}

/** Gives all options of every level one state. */
export const setChildrenStateFromParent = (options: Options, state: DsCheckedState): FilterOption[] =>
  options.map(option => setState(option, state));

/** `partly` are the states of a sub-option that make its parent more than unchecked. */
function stateFrom(subOptions: Options, partly: readonly DsCheckedState[]): DsCheckedState {
  if (subOptions.every(({ state }) => state === CHECKED)) return CHECKED;
  return subOptions.some(({ state }) => partly.includes(state)) ? INTERMEDIATE : UNCHECKED;
}

/** Checks exactly the options with these ids, what lies below them and the parents that this fills. */
export function restoreListSelections(options: Options, ids: ReadonlySet<string>): FilterOption[] {
  return options.map(option => {
    if (ids.has(String(option.id))) return setState(option, CHECKED);
    if (!option.subOptions?.length) return { ...option, state: UNCHECKED };
    const subOptions = restoreListSelections(option.subOptions, ids);
    return { ...option, subOptions, state: stateFrom(subOptions, [CHECKED, INTERMEDIATE]) };
  });
}

/** The options with these ids, sub-options before their parent. */
export const findOptions = (options: Options, ids: ReadonlySet<string>): FilterOption[] =>
  options.flatMap(option => [
    ...findOptions(option.subOptions ?? [], ids),
    ...(ids.has(String(option.id)) ? [option] : []),
  ]);

/** Turns one option of a group with all that lies below it. A parent then counts only its checked sub-options. */
export function changeGroupSelection(options: Options, id: Id, state: DsCheckedState): FilterOption[] {
  return options.map(option => {
    if (option.id === id) return setState(option, state);
    if (!option.subOptions?.length) return option;
    const subOptions = changeGroupSelection(option.subOptions, id, state);
    return { ...option, subOptions, state: stateFrom(subOptions, [CHECKED]) };
  });
}

/** The state of a group's heading after one option below it turned to `state`, from the options shown below it. */
export function getParentStateByChildState(options: Options, state: DsCheckedState): DsCheckedState {
  const count = options.filter(option => option.state === state).length;
  if (!count) return state === CHECKED ? UNCHECKED : CHECKED;
  return count < options.length ? INTERMEDIATE : state;
}

/** Unchecks one option and nothing above or below it. */
export const uncheckOption = (options: Options, id: Id): FilterOption[] =>
  options.map(option => ({
    ...option,
    state: option.id === id ? UNCHECKED : option.state,
    subOptions: option.subOptions && uncheckOption(option.subOptions, id),
  }));

/** All checked options but the headings, each before its sub-options. */
export const getCheckedOptions = (options: Options): FilterOption[] =>
  options.flatMap(option => [
    ...(option.state === CHECKED && !option.skipForSelect ? [option] : []),
    ...getCheckedOptions(option.subOptions ?? []),
  ]);

/** Takes over what the user chose in an earlier version of the list. */
export function preserveItemsSelectionState(options: Options, earlier: Options): FilterOption[] {
  const earlierOptions = new Map(earlier.map(option => [option.id, option]));
  return options.map(option => {
    const { state, initials } = earlierOptions.get(option.id) ?? option;
    return { ...option, state, initials };
  });
}
