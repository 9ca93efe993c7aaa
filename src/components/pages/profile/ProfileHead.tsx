import { type ReactNode, useState } from 'react';
import { Pressable, StyleSheet, View } from 'react-native';
import { Avatar } from '@/components/organism/chat/Avatar';
import { Icon, type IconName } from '@/components/organism/Icon';
import { ImagePreviewModal } from '@/components/organism/people/ImagePreviewModal';
import { words } from '@/components/organism/posts/words';
import { Text } from '@/components/organism/Text';
import { color, space, type } from '@/config/theme';
import { useWords } from '@/translations/words';
import type { Profile } from './useProfile';

type Figure = { label: string; value: number | { icon: IconName }; onPress?: () => void };

type Props = {
  profile: Profile;
  figures: readonly Figure[];
  /** The buttons below the figures. */
  buttons?: ReactNode;
  /** Drawn below the name. */
  children: ReactNode;
};

/** The head of a profile, above the posts: picture, name and figures. */
export function ProfileHead({ profile, figures, buttons, children }: Props) {
  const [isEnlarged, setEnlarged] = useState(false);
  const w = useWords(words);
  const { name, profileImage } = profile.data;
  return (
    <View style={styles.head}>
      <View style={styles.top}>
        <Pressable role="button" aria-label={`${w('photo')}: ${name}`} onPress={() => setEnlarged(true)}>
          <Avatar uri={profileImage} size={76} />
        </Pressable>
        <View style={styles.beside}>
          <View style={styles.figures}>
            {figures.map(({ label, value, onPress }) => {
              const content = (
                <>
                  {typeof value === 'number' ? (
                    <Text style={styles.value}>{value}</Text>
                  ) : (
                    <Icon name={value.icon} size={24} />
                  )}
                  <Text numberOfLines={1} style={styles.label}>
                    {label}
                  </Text>
                </>
              );
              return onPress ? (
                <Pressable key={label} role="button" onPress={onPress} style={styles.figure}>
                  {content}
                </Pressable>
              ) : (
                <View key={label} style={styles.figure}>
                  {content}
                </View>
              );
            })}
          </View>
          {buttons}
        </View>
      </View>
      <Text role="heading" numberOfLines={2} style={styles.name}>
        {name}
      </Text>
      {children}
      <ImagePreviewModal person={isEnlarged ? profile.data : undefined} onDismiss={() => setEnlarged(false)} />
    </View>
  );
}

const styles = StyleSheet.create({
  head: { padding: space.l },
  top: { flexDirection: 'row', alignItems: 'center', gap: space.l, marginBottom: space.m },
  beside: { flex: 1, gap: space.m },
  figures: { flexDirection: 'row', justifyContent: 'space-between' },
  figure: { flexGrow: 1, minHeight: 44, alignItems: 'center', justifyContent: 'center' },
  value: { ...type.heading, color: color.text },
  label: { ...type.label, fontSize: 12, color: color.muted },
  name: { ...type.heading, fontWeight: 'bold', color: color.text },
});
