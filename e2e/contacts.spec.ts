/*
 * Drives the app in a browser to check how the phone's contacts become a list of friends and
 * people to invite, and how a friend gets among the wallet's favourites. The contact tests sign in
 * first, then write contacts or a permission onto `window.device`, and only then open the page
 * behind "New chat", so that it finds the prepared values. Users and faults are set up in the
 * service through `control`, ahead of the step that depends on them.
 */
import { expect, type Page, test } from './journey.ts';
import { press, signIn } from './steps.ts';

const person = (givenName: string, number: string) => ({
  givenName,
  familyName: '',
  phoneNumbers: [{ label: 'mobile', number }],
});

async function openContacts(page: Page) {
  await page.getByRole('tab', { name: 'Social' }).click();
  await page.getByRole('tab', { name: 'Chats' }).click();
  await press(page, 'New chat');
}

test('the phone book shows everybody once, friends first', async ({ page, address, control }) => {
  // Makes this number known to the service before the app asks which contacts are friends. The
  // first two contacts below are this same number in two notations: "+62 811-0000-1111" and "0811
  // 0000 1111" both come to +6281100001111.
  await control('users', { phone: '+6281100001111', name: 'Ana' });
  await page.goto(address());
  await signIn(page);
  await page.evaluate(
    people => Object.assign(window.device ?? {}, { contacts: people }),
    [person('Ana', '+62 811-0000-1111'), person('Ana', '0811 0000 1111'), person('Budi', '81100002222')],
  );
  await openContacts(page);
  // Sorts the lines by their place on the screen, as the order in the document needn't be the
  // order that a user sees.
  const fromTop = () =>
    page.getByText(/^(Ana|Budi|Invite User|My Friend.*)$/).evaluateAll(lines =>
      lines
        .map(line => ({ top: line.getBoundingClientRect().top, text: line.textContent }))
        .sort((one, other) => one.top - other.top)
        .map(({ text }) => text),
    );
  // The count of 1 shows that the two notations were merged into one friend. The third contact has
  // no account here, so it stands under the invitations.
  await expect.poll(fromTop).toEqual(['My Friend(1)', 'Ana', 'Invite User', 'Budi']);
  await expect(page.getByRole('button', { name: /Ana/ })).toContainText('+62 811-0000-1111');
  await expect(page.getByRole('button', { name: /Ana/ })).toBeInViewport();

  await page.getByRole('textbox', { name: 'Find My Friends' }).fill('BUD');
  await expect(page.getByRole('button', { name: /Ana/ })).toHaveCount(0);
  await page.getByRole('button', { name: /Budi/ }).click();
  // The contact was stored as 81100002222, without a country code; the invitation needs the full
  // number.
  await expect(page.getByText(/\+6281100002222/)).toBeVisible();
  await expect(page.getByText(/^Install the {2}Novaren {2}Application\. .* Ios Link- .* Android Link- /)).toBeVisible();
  await page.getByRole('button', { name: /^(Close|Tutup)$/ }).click();

  await page.getByRole('textbox', { name: 'Find My Friends' }).fill('');
  await page.getByRole('button', { name: /Ana/ }).click();
  await expect(page.getByRole('heading', { name: 'Ana' })).toBeVisible();
  await page.getByRole('textbox').fill('Halo Ana');
  await press(page, 'Send');
  await expect(page.getByRole('button', { name: /^You, Halo Ana, .*Sent$/ })).toBeVisible();
});

test('a phone book that could not be matched is shown, and matched at the next try', async ({
  page,
  address,
  control,
}) => {
  // Fails all of these requests: the chats look for friends too, just before.
  await control('faults', { match: 'POST /api/v1/customOne', do: 'drop' });
  await page.goto(address());
  await signIn(page);
  await page.evaluate(
    people => Object.assign(window.device ?? {}, { contacts: people }),
    [person('Mas Budi', '+628110000222')],
  );
  await openContacts(page);
  // While the lookup fails, the contact is still listed, but without a friends heading, since
  // nobody is known to be a friend yet.
  await expect(page.getByRole('alert')).toContainText('couldn’t look up');
  await expect(page.getByRole('button', { name: /Mas Budi/ })).toBeVisible();
  await expect(page.getByText(/My Friend/)).toHaveCount(0);
  await control('faults', { do: 'nothing' });
  await press(page, 'Try again');
  await expect(page.getByText('My Friend(1)')).toBeVisible();
  await expect(page.getByRole('alert')).toHaveCount(0);
});

test('without the permission there is a way to give it', async ({ page, address }) => {
  await page.goto(address());
  await signIn(page);
  const answer = (contacts: string) =>
    page.evaluate(given => Object.assign(window.device ?? {}, { permissions: { contacts: given } }), contacts);
  await answer('denied');
  await openContacts(page);
  await expect(page.getByRole('button', { name: 'Reqest permission' })).toBeVisible();
  // The new answer has to be in place before the button is pressed, because the press asks again.
  // After "denied" the app can still ask; after "blocked" only the settings are offered.
  await answer('blocked');
  await press(page, 'Reqest permission');
  await expect(page.getByRole('button', { name: 'Go to app settings' })).toBeVisible();
});

test('a friend is kept among the wallet’s favourites', async ({ page, address }) => {
  await page.goto(address());
  await signIn(page);
  await page.getByRole('tab', { name: 'Wallet' }).click();
  await press(page, 'Add Favourites');
  await expect(page.getByRole('heading', { name: /^My Friend\([1-9]/ })).toBeVisible();
  await page.getByText('Budi Santoso').click();
  await press(page, 'Budi Santoso');
  await expect(page.getByRole('button', { name: 'Next' })).toBeEnabled();
});
