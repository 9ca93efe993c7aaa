import { Pressable, ScrollView, StyleSheet, View } from 'react-native';
import { useSafeAreaInsets } from 'react-native-safe-area-context';
import { Icon } from '@/components/organism/Icon';
import { prayerConventions } from '@/components/organism/prayer/prayerConventions';
import { Text } from '@/components/organism/Text';
import { useEdition } from '@/config/edition';
import { color, space, type } from '@/config/theme';
import { openPage } from '@/navigation/go';
import { setPrayerMethod } from '@/store/preferences';
import { useAppDispatch, useAppSelector } from '@/store/store';

/** Takes the user's own angles in place of an authority's. */
const OWN_ANGLES = 99;

export function PrayerTimeConventions() {
  const dispatch = useAppDispatch();
  const { themeColor } = useEdition();
  const { bottom } = useSafeAreaInsets();
  const { prayerMethod, fajrAngle, ishaAngle } = useAppSelector(state => state.prefrences);

  const choose = (code: number) => {
    if (code === OWN_ANGLES) openPage('SetCustomAngles');
    dispatch(setPrayerMethod(code));
  };
  return (
    <ScrollView contentContainerStyle={{ paddingBottom: space.xl + bottom }}>
      {prayerConventions.map(({ name, code }) => (
        <Pressable
          key={code}
          role="checkbox"
          aria-label={name}
          aria-checked={code === prayerMethod}
          onPress={() => choose(code)}
          style={({ pressed }) => [styles.row, pressed && styles.pressed]}
        >
          <View style={styles.texts}>
            <Text numberOfLines={2} style={styles.name}>
              {name}
            </Text>
            {code === OWN_ANGLES && (
              <Text style={styles.angles}>
                {fajrAngle}°/{ishaAngle}°
              </Text>
            )}
          </View>
          <Icon
            name={code === prayerMethod ? 'checkbox-marked' : 'checkbox-blank-outline'}
            color={code === prayerMethod ? themeColor : color.faint}
          />
        </Pressable>
      ))}
    </ScrollView>
  );
}

const styles = StyleSheet.create({
  row: {
    minHeight: 56,
    flexDirection: 'row',
    alignItems: 'center',
    gap: space.m,
    paddingHorizontal: space.l,
    paddingVertical: space.s,
    borderBottomWidth: StyleSheet.hairlineWidth,
    borderColor: color.line,
  },
  pressed: { backgroundColor: color.ground },
  texts: { flex: 1 },
  name: { ...type.body, color: color.text },
  angles: { ...type.label, color: color.muted },
});
