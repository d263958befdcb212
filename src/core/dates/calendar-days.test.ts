import { addDays, addMonths, daysOfMonth, weekdayOf } from './calendar-days';

describe('calendar days', () => {
  it.each([
    ['2024-02', 29, '2024-02-29', 3],
    ['2023-02', 28, '2023-02-28', 2],
    ['2024-12', 31, '2024-12-31', 6],
    ['2025-03', 31, '2025-03-31', 5],
  ])('lays out %s', (month, count, last, firstWeekday) => {
    const days = daysOfMonth(month);
    expect([days.length, days.at(-1), weekdayOf(days[0]!)]).toEqual([count, last, firstWeekday]);
  });

  it('steps across the ends of months and years', () => {
    expect([addDays('2024-12-31', 1), addDays('2024-03-01', -1), addDays('2025-03-09', 1)]).toEqual([
      '2025-01-01',
      '2024-02-29',
      '2025-03-10',
    ]);
    expect([addMonths('2024-12', 1), addMonths('2024-01', -1), addMonths('2024-03', -12)]).toEqual([
      '2025-01',
      '2023-12',
      '2023-03',
    ]);
  });
});
