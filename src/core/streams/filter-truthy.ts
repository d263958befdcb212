import type { OperatorFunction, TruthyTypesOf } from 'rxjs';
import { filter } from 'rxjs';

/** Drops null, undefined, false, 0, NaN and "", also from the stream's type. */
export const filterTruthy = <Value>(): OperatorFunction<Value, TruthyTypesOf<Value>> => filter(Boolean);
