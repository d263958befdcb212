/** How a price in EUR moves: from its level in 2020 to that of 2024, then by a yearly factor. */
export interface Course {
  start: number;
  level: number;
  trend: number;
  volatility: number;
}
