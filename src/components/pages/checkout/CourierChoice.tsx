/*
 * Lets the buyer ask for courier services and pick one for each seller. It keeps no state: the
 * sellers, their services and the current choice come from the courier hook of the page above, and
 * a choice goes back there with the seller's name.
 */
import { StyleSheet, View } from 'react-native';
import { Button } from '@/components/organism/Button';
import { Choice } from '@/components/organism/Choice';
import { Text } from '@/components/organism/Text';
import { color, space, type } from '@/config/theme';
import { useText } from '@/translations/useText';
import { serviceName } from './couriers';
import type { useCourier } from './useCourier';

/**
 * `onAsk` is passed apart from `courier` because the confirmation page checks the address before
 * it reloads the services.
 */
type Props = { courier: ReturnType<typeof useCourier>; onAsk: () => void };

/** The courier, with a choice of services for each seller. */
export function CourierChoice({ courier: { isLoading, sellers, choose }, onAsk }: Props) {
  // A seller's name is both the list key and the handle given to `choose`, so names must differ.
  // Service names likewise serve as values and must differ within one seller.
  const t = useText('MarketPlaceHome');
  return (
    <View style={styles.section}>
      <Text role="heading" style={styles.heading}>
        {t('shippingCourier')}
      </Text>
      <Button title="NCS" look="outlined" busy={isLoading} onPress={onAsk} />
      {sellers.map(({ name, services, service }) => (
        <View key={name} style={styles.section}>
          <Text style={styles.seller}>{`${t('courierservices')} for ${name}`}</Text>
          <Choice
            label={`${t('courierservices')} for ${name}`}
            options={services.map(each => ({
              value: serviceName(each),
              label: `${serviceName(each)} ${each.Etd ?? ''}`,
            }))}
            value={serviceName(service)}
            onChoose={chosen => choose(name, chosen)}
          />
        </View>
      ))}
    </View>
  );
}

const styles = StyleSheet.create({
  section: { gap: space.s },
  heading: { ...type.heading, color: color.text },
  seller: { ...type.label, color: color.muted },
});
