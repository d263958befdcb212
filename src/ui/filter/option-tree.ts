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

/** Whether an option is chosen, by its id. One that is missing here is chosen with its parent. */
export type Choices = ReadonlyMap<string, boolean>;

/** Checks exactly the chosen options, what lies below them and the parents that this fills. */
export function restoreListSelections(
  options: Options,
  choices: Choices,
  isParentChosen = false,
): FilterOption[] {
  return options.map(option => {
    const isChosen = choices.get(String(option.id)) ?? isParentChosen;
    const subOptions = option.subOptions && restoreListSelections(option.subOptions, choices, isChosen);
    if (isChosen) return { ...option, subOptions, state: CHECKED };
    const state = subOptions?.length ? stateFrom(subOptions, [CHECKED, INTERMEDIATE]) : UNCHECKED;
    return { ...option, subOptions, state };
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

/** Unchecks one option and nothing below it. What it belongs to is no longer chosen as a whole. */
export const uncheckOption = (options: Options, id: Id): FilterOption[] =>
  options.map(option => {
    if (option.id === id) return { ...option, state: UNCHECKED };
    const subOptions = uncheckOption(option.subOptions ?? [], id);
    const holdsIt = subOptions.some((subOption, index) => subOption !== option.subOptions?.[index]);
    return holdsIt
      ? { ...option, subOptions, state: stateFrom(subOptions, [CHECKED, INTERMEDIATE]) }
      : option;
  });

/** All checked options but the headings, each before its sub-options. */
export const getCheckedOptions = (options: Options): FilterOption[] =>
  options.flatMap(option => [
    ...(option.state === CHECKED && !option.skipForSelect ? [option] : []),
    ...getCheckedOptions(option.subOptions ?? []),
  ]);

/** The ids of what can be checked and is not. */
export const getUncheckedIds = (options: Options): string[] =>
  options.flatMap(option => [
    ...(option.state === CHECKED || option.skipForSelect ? [] : [String(option.id)]),
    ...getUncheckedIds(option.subOptions ?? []),
  ]);

/** Takes over the letters of an earlier version of the list. */
export function preserveInitials(options: Options, earlier: Options): FilterOption[] {
  const earlierOptions = new Map(earlier.map(option => [option.id, option]));
  return options.map(option => ({
    ...option,
    initials: (earlierOptions.get(option.id) ?? option).initials,
  }));
}
