/** The colours of people's presence. */
export const STATUS_COLORS = {
  online: '#2de0a5',
  busy: '#f10202',
  away: '#ffd21f',
  offline: '#cbced1',
} as const;

/**
 * Errors, warnings and notices each pair a background with a text colour; change both together, or
 * the text may become hard to read.
 */
export const ChatColors = {
  tintColor: '#1976d2',
  tabIconDefault: '#ccc',
  tabIconSelected: '#1976d2',
  tabBar: '#fefefe',
  errorBackground: 'red',
  errorText: '#fff',
  warningBackground: '#EAEB5E',
  warningText: '#666804',
  noticeBackground: '#1976d2',
  noticeText: '#fff',
  bgGreen: '#1B5279',
  textDisabled: '#999797',
} as const;
