// Cached queries hold timers of minutes, which would keep the test process waiting.
afterAll(() => {
  const { queryClient } = jest.requireActual<typeof import('#/app/queries/queryClient')>('#/app/queries/queryClient');
  queryClient.clear();
});
