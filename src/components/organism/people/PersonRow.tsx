import { Pressable, StyleSheet, View } from 'react-native';
import { color, space, type } from '@/config/theme';
import { navigate } from '@/navigation/go';
import { useWords } from '@/translations/words';
import { Button } from '../Button';
import { Avatar } from '../chat/Avatar';
import type { PostPerson } from '../posts/post';
import { words } from '../posts/words';
import { Text } from '../Text';

export type RowButton = {
  title: string;
  /** Already done, such as following somebody: the button doesn't stand out. */
  isQuiet?: boolean;
  isBusy?: boolean;
  onPress: () => void;
};

type Props = {
  /** `kavela_username` is the name that they chose for the feed, where it is known. */
  person: PostPerson & { kavela_username?: string };
  onPress?: () => void;
  /** Left out, the picture does what the row does. */
  onPicture?: () => void;
  button?: RowButton;
};

export const openProfile = ({ username, data: { name } }: PostPerson) =>
  navigate('PeopleProfilePage', { username, name });

/** A person in a list, with a button for what can be done with them. */
export function PersonRow({ person, onPress, onPicture, button }: Props) {
  const w = useWords(words);
  const { data, kavela_username } = person;
  const picture = <Avatar uri={data.profileImage} size={44} />;
  const names = (
    <>
      {!onPicture && picture}
      <View style={styles.names}>
        <Text numberOfLines={1} style={styles.name}>
          {data.name}
        </Text>
        {!!kavela_username && (
          <Text numberOfLines={1} style={styles.chosen}>
            @{kavela_username}
          </Text>
        )}
      </View>
    </>
  );
  return (
    <View style={styles.row}>
      {onPicture && (
        <Pressable role="button" aria-label={`${w('photo')}: ${data.name}`} onPress={onPicture} style={styles.picture}>
          {picture}
        </Pressable>
      )}
      {onPress ? (
        <Pressable role="button" onPress={onPress} style={styles.person}>
          {names}
        </Pressable>
      ) : (
        <View style={styles.person}>{names}</View>
      )}
      {button && (
        <Button
          isSmall
          title={button.title}
          label={`${button.title} ${data.name}`}
          look={button.isQuiet ? 'quiet' : 'filled'}
          busy={button.isBusy}
          onPress={button.onPress}
          style={styles.button}
        />
      )}
    </View>
  );
}

const styles = StyleSheet.create({
  row: { minHeight: 64, flexDirection: 'row', alignItems: 'center', gap: space.m, paddingHorizontal: space.l },
  picture: { borderRadius: 22 },
  person: { flex: 1, minHeight: 56, flexDirection: 'row', alignItems: 'center', gap: space.m },
  names: { flex: 1 },
  name: { ...type.body, fontWeight: '600', color: color.text },
  chosen: { ...type.label, color: color.muted },
  button: { minWidth: 88 },
});
