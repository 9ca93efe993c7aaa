/*
 * Draws the step of the travel insurance form that asks for the destination, the travellers and
 * the plan. It keeps nothing itself: values come in through info, and each choice goes straight
 * out through one of the setters. A country can be chosen by search or from the popular ones, and
 * both ways end in setCountry, so the search field shows the choice in either case.
 */
import { ScrollView, StyleSheet, View } from 'react-native';
import { FormPage } from '@/components/Layout/FormPage';
import { Choice, sameLabels } from '@/components/organism/Choice';
import { Text } from '@/components/organism/Text';
import { color, radius, space, type } from '@/config/theme';
import { CountryRow, CountrySearchField } from './CountrySearchField';
import { type Country, popularDestinations } from './countries';
import { familyOf, type PlanName, type TravellerType, travellerTypes } from './plans';
import type { TravelInfoFields } from './purchase';

type Props = {
  info: TravelInfoFields;
  /**
   * Concerns the country alone, and is empty when there is nothing to report.
   */
  error: string;
  /**
   * Has to accept a country with an empty code and name, which is how the search field reports a
   * cleared choice.
   */
  setCountry: (country: Country) => void;
  setTravellers: (travellers: TravellerType) => void;
  /**
   * Receives one of the plans that familyOf returns for the current plan, as no others are offered
   * here.
   */
  setPlan: (plan: PlanName) => void;
};

/** The trip's destination, its travellers and the plan. */
export function Destination({ info, error, setCountry, setTravellers, setPlan }: Props) {
  // An empty countryCode means that no country is chosen, even if country holds a name.
  const { country, countryCode, travellers, plan } = info;
  // The notice on Duo and Family is there for any choice other than Single. It appears without a
  // press on it, so aria-live has screen readers read it out.
  return (
    <FormPage style={styles.form}>
      <CountrySearchField country={{ name: country, code: countryCode }} error={error} countrySelect={setCountry} />
      <Text role="heading" style={styles.label}>
        Popular Destinations
      </Text>
      <ScrollView nestedScrollEnabled style={styles.popular}>
        {popularDestinations.map(destination => (
          <CountryRow key={destination.code} country={destination} onChoose={setCountry} />
        ))}
      </ScrollView>
      <View style={styles.row}>
        <Text style={styles.label}>Number of Traveller</Text>
        <View style={styles.choice}>
          <Choice
            label="Number of Traveller"
            options={sameLabels(travellerTypes)}
            value={travellers}
            onChoose={setTravellers}
          />
        </View>
      </View>
      {travellers !== 'Single' && (
        <Text aria-live="polite" style={styles.notice}>
          “Pilihan Paket Duo atau Family harus Dalam satu Kartu Keluarga”
        </Text>
      )}
      <View style={styles.row}>
        <Text style={styles.label}>Insurance Plan</Text>
        <View style={styles.choice}>
          <Choice
            label="Insurance Plan"
            options={sameLabels<PlanName>(familyOf(plan).plans)}
            value={plan}
            onChoose={setPlan}
          />
        </View>
      </View>
      <Text style={[styles.label, styles.last]}>Departure Country</Text>
    </FormPage>
  );
}

/**
 * A ScrollView grows by default, so popular needs flexGrow 0 to keep its height. With rows of 44,
 * its 150 show three of them and a part of the fourth, which hints that the list scrolls.
 */
const styles = StyleSheet.create({
  form: { paddingBottom: 110 },
  label: { ...type.body, fontWeight: '600', color: color.text },
  popular: {
    height: 150,
    flexGrow: 0,
    borderWidth: 1,
    borderColor: color.line,
    borderRadius: radius.m,
    backgroundColor: color.surface,
  },
  row: { flexDirection: 'row', alignItems: 'center', justifyContent: 'space-between', gap: space.m },
  choice: { width: '50%' },
  notice: { ...type.label, color: color.muted },
  last: { paddingBottom: space.m, borderBottomWidth: 1, borderColor: color.line },
});
