// Nothing in a test may reach beyond this machine or wait for real minutes.
jest.setTimeout(process.env.CI ? 60_000 : 20_000);
// As for the journeys: machines that others use too get a second try, and print what went wrong in the first.
if (process.env.CI) jest.retryTimes(1, { logErrorsBeforeRetry: true });
