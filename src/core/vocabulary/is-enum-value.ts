/** Tells whether a text from outside is a member of an enumeration, before it is used as one. */
export function isEnumValue<Value extends string>(
  value: unknown,
  enumeration: Readonly<Record<string, Value>>,
): value is Value {
  return Object.values<unknown>(enumeration).includes(value);
}
