/** The props that reload a list when it is pulled down. `showsLoading` tells whether they also show that it loads. */
export const usePull = (isRefreshing: boolean, onRefresh: () => void) => ({
  pull: { refreshing: isRefreshing, onRefresh },
  showsLoading: true,
});
