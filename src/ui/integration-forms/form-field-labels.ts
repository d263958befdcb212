import { SharedRequiredField } from '@core/vocabulary/integrations';

/** Text keys of the credentials that an exchange may ask for. */
export const FormFieldLabels: Readonly<Partial<Record<string, string>>> = {
  [SharedRequiredField.Key]: 'exchange.apiKey',
  [SharedRequiredField.Secret]: 'exchange.apiSecret',
  [SharedRequiredField.CustomerId]: 'exchange.customerId',
  [SharedRequiredField.Passphrase]: 'client.passphrase',
};
