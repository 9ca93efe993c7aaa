/*
 * Edits the shared draft of a post and sends it with the media from the route. Text, people, place
 * and the comment switch live in the draft rather than in this component, so the TagPeople and
 * TagLocation pages can write to it and this page shows the result. The share button hands the
 * draft to useSharing; while that is sending, a progress bar replaces the button and the fields
 * are locked. Success ends in leave, which resets the navigation.
 */
import { StyleSheet, TextInput, View } from 'react-native';
import { tellFailure } from '@/api/tellFailure';
import { FormPage } from '@/components/Layout/FormPage';
import { Button } from '@/components/organism/Button';
import { Avatar } from '@/components/organism/chat/Avatar';
import { Icon, type IconName } from '@/components/organism/Icon';
import { IconButton } from '@/components/organism/IconButton';
import { ListRow } from '@/components/organism/ListRow';
import { Picture } from '@/components/organism/Picture';
import { color, noOutline, radius, space, type } from '@/config/theme';
import { navigate, type ScreenProps, usePage } from '@/navigation/go';
import { alert } from '@/platform/notices';
import { LibraryPicture } from '@/platform/photoLibrary';
import { useAppSelector } from '@/store/store';
import { useText } from '@/translations/useText';
import { useWords } from '@/translations/words';
import { changeDraft, usePostDraft } from './draft';
import type { NewPostParams } from './postMedia';
import { SendingBar } from './SendingBar';
import { useSharing } from './useSharing';
import { words } from './words';

const icon = (name: IconName) => <Icon name={name} color={color.muted} />;

/** The last step of a post: its text, its people and its place. */
export function NewPostScreen({ navigation, route }: ScreenProps<'NewPostScreen'>) {
  const { from, image } = route.params;
  const t = useText('kavela');
  const w = useWords(words);
  const page = usePage();
  const profileImage = useAppSelector(({ stream }) => stream.profileImage);
  const draft = usePostDraft();
  const { caption, tagPeople, tagLocation, showComments } = draft;
  // Sharing can finish the page through this callback as well as through send, so both use the
  // same leave.
  const { sending, share } = useSharing(route.params, () => page.finish(leave, true));
  const { isSending } = sending;

  /** Closes all pages of the post. The next page loads anew. */
  function leave() {
    // A reset rather than a step back, so the user can't return to the pages of a post that has
    // been sent. Posts from anywhere but 'dua' land on the Social tab.
    if (from !== 'dua') navigation.reset({ routes: [{ name: 'BottomStack', params: { screen: 'Social' } }] });
    else if (image) navigation.reset({ routes: [{ name: 'BottomStack' }] });
    else navigation.reset({ index: 1, routes: [{ name: 'BottomStack' }, { name: 'Feed', params: { from } }] });
  }
  // Handles the three endings of share: done, refused with a text, and other failures, which
  // tellFailure reports. An undefined outcome shows nothing and leaves the page open.
  const send = async () => {
    const outcome = await share(draft);
    if (outcome?.is === 'done') {
      // Waits for the notice before leaving, since the reset would otherwise replace the page
      // while the message is still up.
      await alert(t('success'), t('successMsg'));
      // A refusal keeps the page and the draft, so the user can change the post and share again.
      // The service's text goes on a second line; when it is empty, trim removes the line break
      // left behind.
      page.finish(leave, true);
    } else if (outcome?.is === 'refused') alert(t('error'), [t('failedMsg'), outcome.text].join('\n').trim());
    else if (outcome) tellFailure(outcome);
  };

  return (
    <FormPage style={styles.page}>
      {isSending ? (
        <SendingBar sending={sending} text={w('sharing')} />
      ) : (
        <Button title={t('share')} onPress={send} style={styles.share} />
      )}
      <View style={styles.post}>
        <Avatar uri={profileImage} size={50} />
        <TextInput
          multiline
          autoCorrect={false}
          editable={!isSending}
          aria-label={t('writeCaption')}
          placeholder={t('writeCaption')}
          placeholderTextColor={color.muted}
          value={caption}
          onChangeText={text => changeDraft({ caption: text })}
          style={styles.caption}
        />
        <Thumbnail media={route.params} />
      </View>
      <View style={styles.rows}>
        <ListRow
          title={t('tagPeople')}
          left={icon('account-multiple-outline')}
          value={tagPeople.length > 0 ? `${tagPeople.length} ${t('people')}` : undefined}
          disabled={isSending}
          onPress={() => navigate('TagPeople')}
        />
        {tagLocation ? (
          <ListRow
            title={tagLocation.structured_formatting.main_text}
            left={icon('map-marker-outline')}
            subtitle={tagLocation.structured_formatting.secondary_text}
            right={
              <IconButton
                icon="close"
                label={w('removeLocation')}
                size={18}
                disabled={isSending}
                onPress={() => changeDraft({ tagLocation: undefined })}
              />
            }
          />
        ) : (
          <ListRow
            title={t('addLocation')}
            left={icon('map-marker-outline')}
            disabled={isSending}
            onPress={() => navigate('TagLocation')}
          />
        )}
        <ListRow
          title={t('turnOffCommenting')}
          left={icon('message-off-outline')}
          checked={!showComments}
          disabled={isSending}
          onPress={() => changeDraft({ showComments: !showComments })}
        />
      </View>
    </FormPage>
  );
}

/** A small picture of what is shared. */
function Thumbnail({ media: { image, selectedItem, data = [], multipleScreen } }: { media: NewPostParams }) {
  // Several photos are stood for by the first one, with the filter chosen for it. With empty data
  // the photo is undefined.
  const photo = multipleScreen ? data[0]?.selectedImage.image : image;
  // A video's mark wins over the one for several photos. For a single photo this is false or
  // undefined, so neither the icon nor the shade is drawn.
  const mark = selectedItem ? 'video' : multipleScreen && 'checkbox-multiple-blank';
  return (
    <View style={styles.thumbnail}>
      {selectedItem ? (
        <LibraryPicture item={selectedItem} alt="" style={styles.whole} />
      ) : (
        <Picture source={photo} alt="" contentFit="cover" style={styles.whole} />
      )}
      {mark && (
        <View style={styles.mark}>
          <Icon name={mark} size={24} color={color.white} />
        </View>
      )}
    </View>
  );
}

const styles = StyleSheet.create({
  page: { paddingHorizontal: 0, paddingTop: space.m, gap: space.m },
  share: { alignSelf: 'flex-end', minWidth: 110, marginRight: space.l },
  post: { flexDirection: 'row', gap: space.m, paddingHorizontal: space.l },
  caption: {
    ...type.body,
    ...noOutline,
    flex: 1,
    minWidth: 0,
    minHeight: 96,
    paddingVertical: space.s,
    color: color.text,
    textAlignVertical: 'top',
  },
  rows: { borderTopWidth: StyleSheet.hairlineWidth, borderColor: color.line },
  thumbnail: { width: 70, height: 70, overflow: 'hidden', borderRadius: radius.s, backgroundColor: color.line },
  whole: { flex: 1 },
  mark: { ...StyleSheet.absoluteFill, alignItems: 'center', justifyContent: 'center', backgroundColor: color.shade },
});
