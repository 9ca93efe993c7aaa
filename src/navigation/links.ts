/** The value of a link's parameter as it stands there, or nothing. */
export function getQueryParam(name: string, link: string): string | undefined {
  const literal = name.replace(/[.*+?^${}()|[\]\\]/g, '\\$&');
  return new RegExp(`[?&]${literal}=([^&#]*)`).exec(link)?.[1];
}

/** The pages that a link asks for; the last one ends on top. */
export function routeLink(link: string) {
  const postId = getQueryParam('postId', link);
  const productId = getQueryParam('productId', link);
  return [
    ...(postId ? [{ name: 'UserPostsScreen' as const, params: { postId } }] : []),
    ...(productId ? [{ name: 'PoductScreen' as const, params: { item: productId } }] : []),
  ];
}
