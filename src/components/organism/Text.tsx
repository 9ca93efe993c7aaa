export { Text } from '@/platform/Text';
