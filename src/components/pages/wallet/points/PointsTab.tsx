import { StyleSheet, View } from 'react-native';
import { Image } from '@/components/organism/Image';
import { OffersOfTheWeek } from '@/components/organism/wallet/OffersOfTheWeek';
import { color, space } from '@/config/theme';
import { FormTabs } from '../FormTabs';
import { SectionPage } from '../SectionPage';
import { RequestPoints, SendPoints } from './PointsForms';

/** The Lumi points: forms to send them and ask for them, and the offers for them. */
export const PointsTab = () => (
  <SectionPage>
    <FormTabs
      tabs={[
        { label: 'Send Points', form: <SendPoints /> },
        { label: 'Request Points', form: <RequestPoints /> },
      ]}
    />
    <View style={styles.offers}>
      <OffersOfTheWeek />
      <Image source={require('@/resource/images/testB2.webp')} style={styles.banner} resizeMode="cover" alt="" />
    </View>
  </SectionPage>
);

const styles = StyleSheet.create({
  offers: { gap: space.l, paddingVertical: space.l, backgroundColor: color.surface },
  banner: { height: 200, width: '94%', alignSelf: 'center', borderRadius: 20 },
});
