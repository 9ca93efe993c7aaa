/*
 * Shows a declaration and, once the user agrees, closes itself and calls the function that the
 * opening page passed in the route's parameters. Leaving the page any other way calls nothing, so
 * agreement is the only path from here to sending.
 */
import { StyleSheet } from 'react-native';
import { FormPage } from '@/components/Layout/FormPage';
import { Button } from '@/components/organism/Button';
import { Text } from '@/components/organism/Text';
import { color, type } from '@/config/theme';
import { type ScreenProps, usePage } from '@/navigation/go';

/** The declaration before symptoms are sent. The page below sends them. */
export function SubmitReport({ route }: ScreenProps<'SubmitReport'>) {
  const page = usePage();
  // The page closes before the callback runs, so that whatever the callback shows or opens comes
  // after this page was told to go, and closing can't hit a page opened by the callback.
  const agree = () => {
    page.close();
    route.params.onPressSubmit();
  };
  return (
    <FormPage>
      <Text style={styles.text}>
        I certify that the information submitted is true and correct to the best of my knowledge, I further understand
        that any false information submitted may result in dismissal from my place of work or school in addition to
        possible legal liability.
      </Text>
      <Text style={styles.text}>
        As a condition of employment or enrolment, your reported symptoms and test results will be shared with your
        employer or school.
      </Text>
      <Button title="Agree & Submit" onPress={agree} />
    </FormPage>
  );
}

const styles = StyleSheet.create({ text: { ...type.body, color: color.text } });
