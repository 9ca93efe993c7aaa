/** What makes a scrolling list load anew when it is pulled down, and whether that also shows that it loads. */
export const usePull = (isRefreshing: boolean, onRefresh: () => void) => ({
  pull: { refreshing: isRefreshing, onRefresh },
  showsLoading: true,
});
