import type { ScreenProps } from '@/navigation/go';
import { WebPage } from '@/platform/webPage';

/** An article of somebody else's web site. */
export const NewsWebView = ({ route }: ScreenProps<'NewsWebView'>) => <WebPage url={route.params.url} isClosed />;
