/*
 * Confirms the registration and leads the owner on to selling. Categories are requested as soon as
 * the page opens, because a new listing needs them when the button is pressed. Where the button
 * leads depends on the fromHamburger value handed through the registration pages.
 */
import { StyleSheet } from 'react-native';
import { at, list } from '@/api/read';
import { FormPage } from '@/components/Layout/FormPage';
import { Button } from '@/components/organism/Button';
import { useReply } from '@/components/organism/loading/useReply';
import { askCategories } from '@/components/organism/market/catalogue';
import { Text } from '@/components/organism/Text';
import { color, type } from '@/config/theme';
import { type ScreenProps, usePage } from '@/navigation/go';
import { alert } from '@/platform/notices';
import { ProviderHeading } from './ProviderHeading';

/** Says that the shop is open. Its owner goes on to a first listing, or back to the one that they had begun. */
export function MerchantRegistrationSuccess({ route }: ScreenProps<'MerchantRegistrationSuccess'>) {
  const page = usePage();
  const { data: categories, reload } = useReply(async signal => {
    const reply = await askCategories(signal);
    // A reply without success set to true becomes undefined, so the button treats it like one that
    // has not arrived.
    return at(reply, 'success') === true ? list(at(reply, 'categories')) : undefined;
  });
  const upload = () => {
    // Only users who came from the sidebar start a new listing. For others, closing this page
    // takes them back to where they were.
    if (route.params?.fromHamburger !== 'sidebar') return page.close();
    if (categories) return page.replace('ListingDetails', { item: categories[0], categories });
    // Without categories the press is not queued. The request is sent again and the user has to
    // press once more.
    alert('can not process your request');
    reload();
  };
  return (
    <FormPage>
      <ProviderHeading text={'Thank you for registering. A verification \nemail will be sent to your email address.'} />
      <Text role="heading" style={styles.text}>
        You can start selling now.
      </Text>
      <Button title="Upload Products" onPress={upload} />
    </FormPage>
  );
}

const styles = StyleSheet.create({ text: { ...type.title, color: color.text, textAlign: 'center' } });
