export enum PasswordStrength {
  NONE = 'none',
  LOW = 'low',
  MEDIUM = 'medium',
  HIGH = 'high',
}

export function getPasswordStrength(password: string | null | undefined): PasswordStrength {
  if (!password) return PasswordStrength.NONE;
  if (password.length < 6) return PasswordStrength.LOW;
  return /\d/.test(password) && /[a-z]/i.test(password) ? PasswordStrength.HIGH : PasswordStrength.MEDIUM;
}
