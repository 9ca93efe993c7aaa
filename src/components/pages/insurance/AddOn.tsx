/*
 * Lets the user add covers to an insurance plan and hands the result back to the summary. The rows
 * come from covers, narrowed to the kind of plan, while the prices come from the addOns in the
 * route's params. Answers change a local copy of the chosen covers, so leaving the page by going
 * back drops them. Check out sends the copy on as protectionAdd, together with the untouched info
 * and secondary.
 */
import { useState } from 'react';
import { ScrollView, StyleSheet, View } from 'react-native';
import { Button } from '@/components/organism/Button';
import { Checkbox } from '@/components/organism/Checkbox';
import { Text } from '@/components/organism/Text';
import { useEdition } from '@/config/edition';
import { color, space, type } from '@/config/theme';
import type { ScreenProps } from '@/navigation/go';
import { Answers } from './Answers';
import { covers } from './addOns';
import { DataRow } from './DataRow';
import { amountText, type Cover, planForOf } from './plans';
import type { PolicyPurchase } from './purchase';

/**
 * addOns holds the covers that can be bought now, with their prices. A cover that is missing from
 * it is still listed, without a price.
 */
export type AddOnParams = { insuranceData: PolicyPurchase; addOns: readonly Cover[] };

/**
 * Used both as the label for screen readers and as the visible text, so the two can't drift apart.
 */
const AGREEMENT = 'I Agree To Purchase Add On Insurance';

/** The covers that can be added to the plan. Only "Check out" changes the purchase. */
export function AddOn({ navigation, route }: ScreenProps<'AddOn'>) {
  const { insuranceData, addOns } = route.params;
  // protectionAdd is absent until covers have been chosen, and then counts as an empty list.
  const { info, secondary, protectionAdd = [] } = insuranceData;
  const { themeColor } = useEdition();
  const [protection, setProtection] = useState(protectionAdd);
  // Starts ticked when covers were chosen earlier, since this page lets nobody check out with
  // covers without the agreement.
  const [isSelected, setSelected] = useState(protectionAdd.length > 0);
  const planFor = planForOf(info.plan);
  const currency = planFor === 'domestic' ? 'IDR ' : '';

  // Takes the cover out by name before adding it, so a name can't be in the list twice. With A and
  // B chosen, a yes to C gives A, B, C, and a no to A then leaves B, C.
  const answer = (cover: Cover, isYes: boolean) =>
    setProtection(chosen => [...chosen.filter(({ name }) => name !== cover.name), ...(isYes ? [cover] : [])]);

  // Goes back to the summary: `navigate` would open a second one over it.
  const nextPage = () =>
    navigation.popTo('InsuranceData', { info, secondary, isSummaryPage: true, protectionAdd: protection });

  return (
    <ScrollView contentContainerStyle={styles.page}>
      <Text role="heading" style={[styles.title, { color: themeColor }]}>
        Additional Protection
      </Text>
      <DataRow title="Your Name" value={info.name} />
      {covers
        .filter(cover => cover.planFor === planFor)
        .map(({ name, texts }) => {
          // Undefined if the cover isn't on offer; then the row shows its texts alone and Yes
          // can't be chosen.
          const cover = addOns.find(each => each.name === name);
          // Compared by name, as a cover from an earlier visit may be another object than the one
          // in addOns.
          const isYes = protection.some(each => each.name === name);
          return (
            <View key={name} style={styles.cover}>
              <View style={styles.texts}>
                {texts.map(text => (
                  <Text key={text} style={styles.text}>
                    {text}
                  </Text>
                ))}
                {cover && <Text style={styles.price}>{`Coverage ${currency}${amountText(cover.price, planFor)}`}</Text>}
              </View>
              <Answers
                label={name}
                isYes={isYes}
                canBeYes={cover !== undefined}
                onAnswer={next => cover && next !== isYes && answer(cover, next)}
              />
            </View>
          );
        })}
      {protection.length > 0 && (
        <Checkbox label={AGREEMENT} checked={isSelected} onChange={setSelected}>
          <Text style={styles.text}>{AGREEMENT}</Text>
        </Checkbox>
      )}
      <Button title="Check out" disabled={protection.length > 0 && !isSelected} onPress={nextPage} />
    </ScrollView>
  );
}

/**
 * The texts take the room that the answers leave, so long ones wrap instead of pushing the answers
 * off the row.
 */
const styles = StyleSheet.create({
  page: { width: '100%', maxWidth: 560, alignSelf: 'center', padding: space.xl, gap: space.l },
  title: type.title,
  cover: {
    flexDirection: 'row',
    justifyContent: 'space-between',
    gap: space.m,
    paddingBottom: space.m,
    borderBottomWidth: 1,
    borderColor: color.line,
  },
  texts: { flex: 1, gap: space.xs },
  text: { ...type.body, color: color.text },
  price: { ...type.body, fontWeight: '600', color: color.text },
});
