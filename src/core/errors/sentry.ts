// The two functions that we use: loaded as a whole, the package would take several times their size.
export { captureException, init } from '@sentry/angular';
