/**
 * Reads a text of a wire type as the client's enumeration. The values are the same; the compiler checks that the
 * wire type knows no other: `toEnum<ServiceSource>(record.serviceSource)`.
 */
export const toEnum = <Value extends string>(text: `${Value}`): Value => text as string as Value;
