// Nothing in a test may reach beyond this machine or wait for real minutes.
jest.setTimeout(20_000);
