/*
 * Checks the selection functions and the checkbox states as sequences of user actions. Short texts
 * such as "+A1x" become steps, run applies them in order to an empty selection, and tell writes
 * the outcome back as a short text with its count. Both the selected parts and the running count
 * are thus compared in one string. The checkbox cases feed on the same steps, so they test states
 * that the selection functions really produce.
 */
import type { QuickOptimizerSelection } from '@data/tax/optimization/quick-optimizer-selection';
import { toSelection } from '@data/tax/optimization/quick-optimizer-selection';
import type { UnrealizedAsset } from '@data/tax/optimization/unrealized';
import { DsCheckedState } from '@design-system/tokens/tokens';
import { getAssetState, getIntegrationState, isWholeListSelected } from './checkbox-states';
import {
  NOTHING_SELECTED,
  getRange,
  isSameSale,
  selectAll,
  selectAsset,
  selectIntegration,
  selectTranche,
  takeCounted,
} from './sale-selection';

type Selection = QuickOptimizerSelection;
type Step = (selection: Selection) => Selection;

const { CHECKED, INTERMEDIATE, UNCHECKED } = DsCheckedState;

// Asset A has 12 tranches: 5 in integration 1 and 7 in integration 2. Asset B has 3.
const SIZES: Partial<Record<string, number>> = { A: 12, B: 3, 1: 5, 2: 7 };
/** Loaded rows tell of these, but not of integration 3. */
const KNOWN = new Map([
  [1, 5],
  [2, 7],
]);
/**
 * Without a basket the combined key is the bare name; the lookup of 'A' in the checkbox cases
 * relies on that.
 */
const ids = (name: string) => ({ assetId: name, basketId: undefined });

/** "+A" selects an asset, "-A1" takes off an integration, "+A1x" selects a tranche; "+A~" where a filter leaves the row 2. */
function toStep(text: string): Step {
  // The text is split by character, so each name is exactly one character long. The "~" has to go
  // first, or "+A~" would take it for an integration.
  const [sign, name, integration, trancheId] = text.replace('~', '');
  const event = { asset: ids(name!), isSelected: sign === '+', itemIndex: 0 };
  // This is NaN for an asset step, which never uses it.
  const integrationId = Number(integration);
  if (trancheId) {
    return selection => selectTranche(selection, { ...event, integrationId, trancheId, tranchesCount: 1 });
  }
  // The size belongs to the innermost part named: "+A1" looks up 1 and gets 5, "+A" gets 12. With
  // "~" the row tells of 2 instead, whatever its real size.
  const tranchesCount = text.endsWith('~') ? 2 : SIZES[integration ?? name!]!;
  return integration
    ? selection => selectIntegration(selection, { ...event, integrationId, tranchesCount })
    : selection => selectAsset(selection, { ...event, tranchesCount, integrationTranches: KNOWN });
}

/**
 * Each step gets the result of the one before, starting from nothing. A step given as a function
 * may ignore that and put its own selection in place.
 */
const run = (steps: (string | Step)[]) =>
  steps
    .map(step => (typeof step === 'string' ? toStep(step) : step))
    .reduce((selected, step) => step(selected), NOTHING_SELECTED);

/** "A B1 B2(xy) =9": a whole asset, a whole integration, two tranches, and the count. */
function tell({ assets, totalTranchesSold }: Selection): string {
  // An asset without listed integrations is held as a whole, so its bare name stands for all of
  // it.
  const parts = [...(assets?.values() ?? [])].flatMap(({ assetId, integrations }) =>
    integrations?.size
      ? [...integrations.values()].map(({ integrationId, trancheIds }) => {
          const tranches = trancheIds?.size ? `(${[...trancheIds].join('')})` : '';
          return `${assetId}${integrationId}${tranches}`;
        })
      : [assetId],
  );
  // An empty map leaves no parts and means everything, while null means nothing; the two must not
  // read alike.
  const whole = assets ? parts.join(' ') || 'everything' : 'nothing';
  return `${whole} =${totalTranchesSold}`;
}

/**
 * The given count stands for that of the server and need not fit the sizes above. This step
 * replaces what was selected before it.
 */
const suggest = (totalTranchesSold: number, integrations: [number, string[] | null][] | null): Step => {
  const list = integrations?.map(([integrationId, trancheIds]) => ({ integrationId, trancheIds }));
  const assets = [{ assetId: 'A', integrations: list ?? null }];
  return () => takeCounted(toSelection({ totalTranchesSold, assets }));
};
/**
 * The count is 12 of A and 3 of B.
 */
const everything: Step = () => ({ assets: new Map(), totalTranchesSold: 15 });

// The count moves by the difference that a step makes. In "+B +A~ -A" it goes from 3 to 5, and
// back to 3 because the 2 stored with A outrank the 12 of its row. The suggestion of 7 holds
// unknown integration 3, counted as 1, so "+A" gives 7 + 12 - 1 = 18. In the last case "-A2" takes
// 7 from a count of 2, and the lower bound of 1 holds.
it.each<[(string | Step)[], string]>([
  [['+B', '+A1x', '-B'], 'A1(x) =1'],
  [['+B', '+A1x', '-B', '-A1x'], 'nothing =0'],
  // A partly selected row brings its rest, and takes off only its selected part.
  [['+A1x', '+A1y', '+A1'], 'A1 =5'],
  [['+A1x', '+A2', '+A'], 'A =12'],
  [['+B', '+A1x', '+A1y', '-A'], 'B =3'],
  [['+B', '+A1', '-A'], 'B =3'],
  [['+B', '+A1x', '-A1'], 'B =3'],
  [['+A1x', '+A2', '-A1x'], 'A2 =7'],
  // It takes off what it brought, whatever its row tells by then.
  [['+B', '+A~', '-A'], 'B =3'],
  [['+B', '+A1~', '-A1'], 'B =3'],
  [['+B', '+A1~', '-A'], 'B =3'],
  [['+B', '+A', '-A~'], 'B =3'],
  // Nothing counts twice.
  [['+A', '+A', '+A1', '+A1x'], 'A =12'],
  [['+A1x', '+A1x', '-A1y', '-B', '-B1'], 'A1(x) =1'],
  [[everything, '+A', '+A1x'], 'everything =15'],
  [[everything, '-A'], 'nothing =0'],
  // Suggestions: null is all below the assets, and the size of what no loaded row knows is one.
  [[suggest(12, null), '+B', '-A'], 'B =3'],
  [[suggest(12, null), '+A2'], 'A =12'],
  [[suggest(7, [[3, null]]), '+A'], 'A =18'],
  [[suggest(8, [[3, null], [1, ['x']]]), '+B', '-A'], 'B =9'], // prettier-ignore
  [[suggest(0, [[2, null]])], 'A2 =1'],
  [[() => takeCounted({ assets: new Map(), totalTranchesSold: 0 })], 'nothing =0'],
  [[suggest(1, [[2, null]]), '+A1x', '-A2'], 'A1(x) =1'],
])('after %j this is selected: %s', (steps, expected) => expect(tell(run(steps))).toBe(expected));

// Neither the order of picking nor the count matters: "+A~" counts 2 and "+A" counts 12, yet both
// are all of A. An integration differs from one of its tranches, even if it had no other.
it.each<[(string | Step)[], (string | Step)[], boolean]>([
  [['+A1x', '+A1y', '+B'], ['+B', '+A1y', '+A1x'], true],
  [['+A~'], ['+A'], true],
  [['+A1'], ['+A1x'], false],
  [['+A1'], ['+A'], false],
  [['+A'], ['+B'], false],
  [[everything], [], false],
])('%j and %j sell the same: %s', (one, other, expected) =>
  expect(isSameSale(run(one), run(other))).toBe(expected),
);

/**
 * The cast is enough because selectAll and getRange read only these two fields of a row.
 */
const rows = ['A', 'B', 'C', 'D'].map(name => ({ asset: ids(name), totalTranches: 2 }) as UnrealizedAsset);

// Without a filter the count is the given total of 60; under one it is summed from the rows, 4
// times 2. A filter entry with an empty list does not filter.
it.each([
  [true, {}, rows, 'everything =60'],
  [true, { asset: [] }, rows, 'everything =60'],
  [true, { performanceType: ['loss' as const] }, rows, 'A B C D =8'],
  // Else nothing would read as everything.
  [true, { performanceType: ['loss' as const] }, [], 'nothing =0'],
  [false, {}, rows, 'nothing =0'],
])('selects all (%s) under the filter %j', (isSelected, filter, filteredAssets, expected) =>
  expect(tell(selectAll({ isSelected, totalTranches: 60, filter, filteredAssets }))).toBe(expected),
);

// Places count from 0. From 2 back to 0 the rows are cut out as A, B, C and then reversed, so the
// clicked row A comes last and keeps its place 0.
it.each([
  [1, 3, 'B1 C2 D3'],
  [2, 0, 'C2 B1 A0'],
  [2, 2, 'C2'],
])('takes the rows from %i to %i as a range', (anchor, itemIndex, expected) => {
  const events = getRange(rows, anchor, { isSelected: true, itemIndex });
  expect(events.map(({ asset, itemIndex: index }) => `${asset.assetId}${index}`).join(' ')).toBe(expected);
});

describe('checkboxes', () => {
  // Ticking all five tranches checks the integration but leaves the asset intermediate, since the
  // asset asks for integrations held as a whole.
  it.each<[(string | Step)[], string, DsCheckedState, DsCheckedState]>([
    [[], 'nothing', UNCHECKED, UNCHECKED],
    [[everything], 'everything', CHECKED, CHECKED],
    [['+A'], 'the asset', CHECKED, CHECKED],
    [['+B'], 'another asset', UNCHECKED, UNCHECKED],
    [['+A1'], 'the integration', INTERMEDIATE, CHECKED],
    [['+A2'], 'another integration', INTERMEDIATE, UNCHECKED],
    [['+A1', '+A2'], 'both integrations', CHECKED, CHECKED],
    [['+A1x'], 'a tranche', INTERMEDIATE, INTERMEDIATE],
    [['+A1v', '+A1w', '+A1x', '+A1y', '+A1z'], 'each tranche', INTERMEDIATE, CHECKED],
    [[suggest(5, [[1, null]])], 'a suggested integration', INTERMEDIATE, CHECKED],
  ])('after %j (%s) the asset is %s and its integration %s', (steps, _, asset, integration) => {
    const selection = run(steps);
    // The 2 is the number of integrations of A, so "+A1 +A2" checks it and either alone does not.
    const assetState = getAssetState(ids('A'), 2, selection);
    const integrations = selection.assets?.get('A')?.integrations;
    // These ids and the total of 5 below must agree, or ticking each of them would not check the
    // integration.
    const tranches = Array.from('vwxyz', id => ({ id }));
    // A checked asset passes its state down, as its own map of integrations may be empty.
    const integrationState = getIntegrationState(1, assetState === CHECKED, 5, integrations, tranches);
    expect([assetState, integrationState]).toEqual([asset, integration]);
  });

  // Null stands for rows not loaded yet: only a selection of everything is whole then. An empty
  // list has no row that could prove it.
  it.each([
    ['everything', everything, null, true],
    ['each row', toStep('+A'), [CHECKED, CHECKED], true],
    ['as many assets as there are rows, one of them in part', toStep('+A'), [CHECKED, INTERMEDIATE], false],
    ['each row of a list that goes on', toStep('+A'), null, false],
    ['an empty list', toStep('+A'), [], false],
  ])('%s: whether the whole list is selected', (_, step, states, expected) =>
    expect(isWholeListSelected(step(NOTHING_SELECTED), states)).toBe(expected),
  );
});
