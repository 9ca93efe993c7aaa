/** The value of a link's parameter, still encoded; undefined without one. */
export function getQueryParam(name: string, link: string): string | undefined {
  const literal = name.replace(/[.*+?^${}()|[\]\\]/g, '\\$&');
  return new RegExp(`[?&]${literal}=([^&#]*)`).exec(link)?.[1];
}

/** The pages that a link opens; the last one is on top. */
export function routeLink(link: string) {
  const postId = getQueryParam('postId', link);
  const productId = getQueryParam('productId', link);
  return [
    ...(postId ? [{ name: 'UserPostsScreen' as const, params: { postId } }] : []),
    ...(productId ? [{ name: 'PoductScreen' as const, params: { item: productId } }] : []),
  ];
}
