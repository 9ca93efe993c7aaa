import { RefreshControl, ScrollView, type ScrollViewProps } from 'react-native';

type Props = ScrollViewProps & { onRefresh: () => void };

/** A scrolling page that loads anew when it is pulled down. The page itself shows that it loads. */
export const RefreshScroll = ({ onRefresh, ...props }: Props) => (
  <ScrollView {...props} refreshControl={<RefreshControl refreshing={false} onRefresh={onRefresh} />} />
);
