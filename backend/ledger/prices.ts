import type { Course } from './course';
import { dayOf } from './days';
import { MANY_COURSES, MANY_FLOORS } from './many/many-assets';
import { Random } from './random';

const COURSES: Partial<Record<string, Course>> = {
  ...MANY_COURSES,
  usd: { start: 0.89, level: 0.92, trend: 0.99, volatility: 0.003 },
  gbp: { start: 1.18, level: 1.16, trend: 1, volatility: 0.003 },
  chf: { start: 0.92, level: 1.04, trend: 1.01, volatility: 0.002 },
  sek: { start: 0.095, level: 0.088, trend: 1.01, volatility: 0.002 },
  pln: { start: 0.235, level: 0.231, trend: 1, volatility: 0.002 },
  aud: { start: 0.62, level: 0.61, trend: 0.98, volatility: 0.003 },
  cad: { start: 0.68, level: 0.67, trend: 0.98, volatility: 0.003 },
  btc: { start: 6400, level: 42_000, trend: 1.3, volatility: 0.026 },
  eth: { start: 115, level: 2200, trend: 1.12, volatility: 0.032 },
  sol: { start: 1.2, level: 95, trend: 1.2, volatility: 0.042 },
  pol: { start: 0.013, level: 0.8, trend: 0.72, volatility: 0.04 },
  ada: { start: 0.03, level: 0.52, trend: 1.08, volatility: 0.036 },
  dot: { start: 2.5, level: 7.4, trend: 0.74, volatility: 0.036 },
  link: { start: 1.6, level: 13.5, trend: 1.1, volatility: 0.038 },
  atom: { start: 3.8, level: 9.6, trend: 0.7, volatility: 0.036 },
  xau: { start: 1360, level: 1880, trend: 1.22, volatility: 0.008 },
};

/** Floor prices of the collections, in ETH; each token costs a little more than the one before. */
const FLOORS: Partial<Record<string, Course>> = {
  ...MANY_FLOORS,
  bird: { start: 0.006, level: 0.011, trend: 1.1, volatility: 0.03 },
  moth: { start: 0.01, level: 0.018, trend: 0.8, volatility: 0.035 },
};

const FIRST_DAY = dayOf(Date.UTC(2020, 0, 1));
const DAYS_TO_LEVEL = 1461;
/** From then on the level stays: prices of a demo that is started in ten years are still prices. */
const DAYS_OF_TREND = 4 * 365;
/** Share of the way back to its level that a price goes each day. */
const PULL = 0.012;

/** A walk always starts at its first day, so a day has the same price in every run. */
class PriceWalk {
  private readonly logs: number[];
  private readonly random: Random;

  constructor(
    seed: string,
    private readonly course: Course,
  ) {
    this.random = new Random(`price of ${seed}`);
    this.logs = [Math.log(course.start)];
  }

  at(day: number): number {
    const index = Math.max(0, day - FIRST_DAY);
    for (let next = this.logs.length; next <= index; next++) {
      const previous = this.logs[next - 1] ?? 0;
      const step = PULL * (this.level(next) - previous) + this.course.volatility * this.random.gauss();
      this.logs.push(previous + step);
    }
    return Math.exp(this.logs[index] ?? 0);
  }

  private level(index: number): number {
    const { start, level, trend } = this.course;
    if (index <= DAYS_TO_LEVEL) {
      return Math.log(start) + (Math.log(level) - Math.log(start)) * (index / DAYS_TO_LEVEL);
    }
    return Math.log(level) + (Math.log(trend) * Math.min(index - DAYS_TO_LEVEL, DAYS_OF_TREND)) / 365;
  }
}

const walks = new Map<string, PriceWalk>();

function walk(seed: string, course: Course): PriceWalk {
  const known = walks.get(seed) ?? new PriceWalk(seed, course);
  walks.set(seed, known);
  return known;
}

/** Quotes have as many decimals as a price list would show. */
function quote(price: number): number {
  return Number(price.toFixed(price >= 100 ? 2 : price >= 1 ? 4 : 6));
}

/** Floor price of a token in ETH; undefined for anything but a token of a collection. */
export function floorPrice(assetId: string, day: number): number | undefined {
  const [, family = '', number = ''] = /^([a-z]+)(\d+)$/.exec(assetId) ?? [];
  const course = FLOORS[family];
  return course && Number((walk(family, course).at(day) * (1 + (Number(number) - 1) / 10)).toFixed(4));
}

function euroPrice(assetId: string, day: number): number {
  const coin = assetId.split('.')[0] ?? assetId;
  if (coin === 'eur') {
    return 1;
  }
  const seed = coin === 'usdc' ? 'usd' : coin;
  const course = COURSES[seed];
  if (course) {
    return walk(seed, course).at(day);
  }
  // Nobody trades the rest: it is worth nothing.
  const floor = floorPrice(coin, day) ?? 0;
  return floor && floor * euroPrice('eth', day);
}

/** What one unit of the asset costs in the currency on a calendar day (`dayOf`). */
export function priceOn(day: number, assetId: string, currency: string): number {
  return assetId === currency ? 1 : quote(euroPrice(assetId, day) / euroPrice(currency, day));
}
