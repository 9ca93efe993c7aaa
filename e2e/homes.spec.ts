/*
 * Opens the home of the app at chosen times and under chosen failures, and checks the countdown,
 * the alarms, the mute, the stored data, the pictures and the icons. Where the hour matters, the
 * page's clock is set before the app is opened, so that the app starts in that hour and hours can
 * pass at once. Faults set through control last until their count is used up or a reset. The tests
 * on pictures and icons are made in loops, one for each edition in a table.
 */
import sharp from 'sharp';
import { prayerTimes } from '../src/test/prayerTimes.ts';
import { contrastAt } from './hurdles.ts';
import { expect, type Page, test } from './journey.ts';
import { enterAsGuest, press, signIn } from './steps.ts';

const answer = { success: true, prayerTimings: { data: { timings: prayerTimes, date: { readable: '01 Jan 2027' } } } };
const timesCall = 'GET /mosque/prayerTimings';

/** The azans that are still to come today; each prayer also has a daily one, which begins tomorrow. */
const today = (page: Page) =>
  page.evaluate(() => window.device?.alarms().flatMap(({ tag, repeats }) => (repeats === 'none' ? tag : [])));

test('the azan rings at its time, unless it is muted until later', async ({ page, address, control }) => {
  await page.clock.install({ time: new Date('2027-01-01T12:05:30+07:00') });
  await control('faults', { match: timesCall, do: { reply: answer } });
  await enterAsGuest(page, address());
  await expect(page.getByRole('timer')).toHaveText('00 Hours 05 Minutes');
  await expect.poll(() => today(page)).toEqual(['Dhuhr', 'Asr', 'Maghrib', 'Isha']);

  // Twice without a pause, while the wheels may still turn.
  for (const _ of ['once', 'again']) {
    // A mute until 15:30 covers Dhuhr and Asr, so only Maghrib and Isha stay. Turning it off must
    // bring back both, since neither time has passed at 12:05.
    await press(page, 'Mute Prayer Until');
    await page.getByRole('radiogroup', { name: 'Hour' }).getByRole('radio', { name: '15' }).click();
    await page.getByRole('radiogroup', { name: 'Minute' }).getByRole('radio', { name: '30' }).click();
    await press(page, 'Set');
    await expect.poll(() => today(page)).toEqual(['Maghrib', 'Isha']);
    await press(page, 'Turn off mute');
    // The button on the home has the same name as the one that confirms, so the search is limited
    // to the dialog.
    await page.getByRole('dialog').getByRole('button', { name: 'Turn off mute' }).click();
    await expect.poll(() => today(page)).toEqual(['Dhuhr', 'Asr', 'Maghrib', 'Isha']);
  }

  // Six minutes lead from 12:05:30 to 12:11:30, just past Dhuhr. Timers due on the way fire, so
  // the azan rings, and the countdown turns to Asr.
  await page.clock.runFor('06:00');
  await expect(page.getByRole('timer')).toHaveText('03 Hours 12 Minutes');
  const rung = await page.evaluate(() => window.device?.notifications().map(({ message }) => message));
  expect(rung).toContain('Time for Zuhur prayer');
});

test('without a line a mute silences the azans within it, and no later one', async ({ page, address, control }) => {
  await page.clock.install({ time: new Date('2027-01-01T11:30:00+07:00') });
  await enterAsGuest(page, address());
  await expect.poll(() => today(page)).toEqual(['Dhuhr', 'Asr', 'Maghrib', 'Isha']);
  // The line goes down only after the alarms are set: the mute has to work on what the phone
  // already holds.
  await control('faults', { match: 'social', do: 'down' });

  await press(page, 'Mute Prayer Until');
  await page.getByRole('radiogroup', { name: 'Hour' }).getByRole('radio', { name: '16' }).click();
  await page.getByRole('radiogroup', { name: 'Minute' }).getByRole('radio', { name: '00' }).click();
  await press(page, 'Set');
  await expect.poll(() => today(page)).toEqual(['Maghrib', 'Isha']);

  const rung = () => page.evaluate(() => window.device?.notifications().map(({ title }) => title));
  // From 11:30, seven hours lead to 18:30, past Maghrib, and ten more to 04:30 the next morning,
  // when Subuh has rung. The mute until 16:00 must have no effect on either.
  await page.clock.fastForward('07:00:00');
  await expect.poll(rung).toContain('Magrib');
  // This needs no polling: Asr comes before Maghrib, so its notification would already be in the
  // list.
  expect(await rung()).not.toContain('Asar');
  await page.clock.fastForward('10:00:00');
  await expect.poll(rung).toContain('Subuh');
});

test('on a first evening all is asked for once, but for the times, and nothing moves when it comes', async ({
  page,
  address,
  control,
  log,
}) => {
  await page.clock.install({ time: new Date('2027-01-01T20:30:00+07:00') });
  // The late answer keeps the home unfinished for a while, so that the test can see the Zakat
  // button hidden first and visible later.
  await control('faults', { match: 'GET /mosque/videos', do: { delay: 2500 } });
  // An init script runs before the page's own scripts, so even the earliest shifts are added up.
  // The sum hangs on window, where the test reads it at the end.
  await page.addInitScript(() => {
    const shifts = { sum: 0 };
    Object.assign(window, { shifts });
    new PerformanceObserver(list => {
      for (const shift of list.getEntries()) shifts.sum += Number(Reflect.get(shift, 'value'));
    }).observe({ type: 'layout-shift' });
  });
  await enterAsGuest(page, address());
  await expect(page.getByText('Latest news')).toBeAttached();
  await expect(page.getByRole('button', { name: 'Zakat' })).toBeHidden();
  await expect(page.getByRole('button', { name: 'Zakat' })).toBeVisible();
  await expect(page.getByText('Menteng')).toBeVisible();
  const asked = (await log()).map(({ path }) => path);
  // The prayer times are left out of this list, because they may be asked for more than once.
  for (const path of ['/mosque/videos', '/global/getKeys', '/social/open/getNewsFeed', '/video/list'])
    expect(asked.filter(each => each === path)).toHaveLength(1);
  expect(await page.evaluate('shifts.sum')).toBeLessThan(0.05);
});

test('a failing news service leaves the times and their alarms alone', async ({ page, address, control }) => {
  await control('faults', {
    match: 'GET /social/open/getNewsFeed',
    do: { status: 500, reply: 'Internal Server Error' },
  });
  // At 11:30 Dhuhr is still to come, so all four alarms must be there although the news has
  // failed.
  await page.clock.setSystemTime(new Date('2027-01-01T11:30:00+07:00'));
  await enterAsGuest(page, address());
  await expect(page.getByText('Remaining Time')).toBeVisible();
  await expect.poll(() => today(page)).toEqual(['Dhuhr', 'Asr', 'Maghrib', 'Isha']);
});

test('a home that cannot load leads to the sign-in, and tries again by itself', async ({ page, address, control }) => {
  await page.clock.install();
  await control('faults', { match: timesCall, do: 'drop' });
  await enterAsGuest(page, address());
  await expect(page.getByRole('button', { name: 'Retry' })).toBeVisible();
  await press(page, 'Menu');
  await expect(page.getByRole('menuitem', { name: 'Login' })).toBeVisible();
  await control('reset');
  // Eleven seconds pass at once and set off the app's own next try; Retry is never pressed. The
  // reset has to come first, or that try would fail too.
  await page.clock.runFor('00:11');
  await expect(page.getByText('Remaining Time')).toBeVisible();
});

test('without a line the stored times show at once, and the user can try again', async ({ page, address, control }) => {
  await page.goto(address());
  await signIn(page);
  await expect(page.getByText('Remaining Time')).toBeVisible();
  // The services' answers are stored a moment later.
  await page.waitForTimeout(1500);
  await control('faults', { match: timesCall, do: 'drop' });
  // The home also tries again by itself, but only after some time.
  await page.clock.install();
  await page.reload();
  await expect(page.getByText('Remaining Time')).toBeVisible();
  await expect(page.getByRole('button', { name: 'Try again' })).toBeVisible();
  // With the clock stopped, the app's own timer can't try again, so the recovery below is due to
  // the press. The five seconds keep the stop ahead of the page's clock, which can't be paused at
  // a time already past.
  await page.clock.pauseAt(Date.now() + 5_000);
  await control('reset');
  await press(page, 'Try again');
  await page.clock.resume();
  await expect(page.getByText('Remaining Time')).toBeVisible();
  await expect(page.getByRole('button', { name: 'Try again' })).toBeHidden();
});

/** A phone in Papua, two hours ahead of Jakarta, whose owner has never chosen a place for the prayer times. */
test.describe('in another zone than the prayer place', () => {
  test.use({ timezoneId: 'Asia/Jayapura' });

  test("the home shows the phone's day from midnight on", async ({ page, address }) => {
    // Half past midnight in Jayapura is 22:30 on 2 January in Jakarta, so a home that followed the
    // prayer place would show the day before.
    await page.clock.install({ time: new Date('2027-01-03T00:30:00+09:00') });
    await enterAsGuest(page, address());
    await expect(page.getByText('Ahad, 03 Jan 2027')).toBeVisible();
    await expect(page.getByText('25-07-1448 H')).toBeVisible();
  });
});

/** Services can send any picture. The worst is one in the colour of the icons on it. */
for (const [edition, ink] of Object.entries({ orvane: [255, 255, 255], vodadada: [0, 0, 0] })) {
  test(`the signs over the home of ${edition} stand out from any picture`, async ({ page, address }) => {
    const [r = 0, g = 0, b = 0] = ink;
    const picture = sharp({ create: { width: 9, height: 9, channels: 3, background: { r, g, b } } }).webp();
    const body = await picture.toBuffer();
    await page.route('**/prayer/*.webp', route => route.fulfill({ contentType: 'image/webp', body }));
    await enterAsGuest(page, address(edition));
    // Equal colours have a contrast of 1, so this waits until the picture in the icons' colour is
    // drawn at that place. Measuring earlier could test another background.
    await expect.poll(() => contrastAt(page, 2, 170, ink)).toBeLessThan(1.1);
    const menu = await page.getByRole('button', { name: 'Menu', exact: true }).boundingBox();
    const [x, y] = [Math.ceil(menu?.x ?? 0), Math.ceil(menu?.y ?? 0)];
    // The first and last rows of the button are measured, in whole pixels. With a top of 10.4 and
    // a height of 48, y is 11 and the last row 57, still inside the box, which ends at 58.4.
    for (const edge of [y, y + (menu?.height ?? 0) - 2]) {
      expect(await contrastAt(page, x, Math.floor(edge), ink)).toBeGreaterThan(3);
    }
  });
}

test('a document is fetched once, and never kept when it came broken', async ({ page, address, log, control }) => {
  const document = { match: 'POST /documents/doa-harian.pdf', times: 1, do: { status: 404, reply: 'Not found' } };
  const fetched = async () => (await log()).filter(({ path }) => path === '/documents/doa-harian.pdf').length;
  await control('faults', document);
  await enterAsGuest(page, address());
  await press(page, 'Doa Harian');
  await expect.poll(fetched).toBe(1);
  await expect(page.getByText('Downloading file...')).toBeHidden();

  for (let time = 1; time <= 2; time += 1) {
    // A browser that can't show the document saves it, so its address can't be checked here.
    const opened = page.waitForEvent('popup');
    await press(page, 'Doa Harian');
    await opened;
  }
  // The broken answer is the first request and the next press makes the second. The last press
  // adds none, so it opened the stored document.
  expect(await fetched()).toBe(2);
});

/** The result of pressing an icon: a text of the app, the heading of a web page in it, or a page outside. */
type Seen = string | RegExp | { page: string } | 'outside';

/** One icon for each kind of target that a home has. */
const icons: Record<string, Record<string, Seen>> = {
  novaren: { Gerai: 'Kuliner', Zakat: { page: 'Zakat' }, 'Doa Harian': 'outside' },
  orvane: { Kitab: 'Fikih Ibadah' },
  zuduzedu: { 'Portal Kampus': { page: 'Portal kampus' }, 'Panduan Akademik': 'outside' },
  larvento: { 'Layanan Warga': 'Perizinan', Wisata: { page: 'Wisata' } },
  glomer: {
    Chat: 'Budi Santoso',
    Doa: /Mohon doa untuk Ibu/,
    'Al-Qur’an': { page: 'Al-Qur’an' },
    Berita: 'Kabar Masjid',
    Belanja: 'SUPER DEAL',
    TV: /^Alam Indonesia/,
    Linimasa: 'Rina Wulandari',
    Zakat: 'outside',
  },
  qelt: { Wakaf: { page: 'Wakaf' } },
  ebrix: { Groups: 'Coming soon' },
  silvane: { Donasi: { page: 'Segera hadir' }, 'Jadwal Khotib': 'outside' },
  morv: {
    'Produk Digital': /soon/i,
    Jasa: 'Pelatihan',
    Konsultan: 'Maya Anggraini',
    Serikat: { page: 'Serikat' },
    'Hak Pekerja': 'outside',
  },
  vuzuzude: { Kajian: { page: 'Kajian' } },
  vodadada: { Kurs: { page: 'Kurs' } },
};

for (const [edition, rows] of Object.entries(icons)) {
  test(`the icons of ${edition} open what they stand for`, async ({ page, address }) => {
    await page.goto(address(edition));
    await signIn(page);
    for (const [name, seen] of Object.entries(rows)) {
      const icon = page.getByRole('button', { name, exact: true });
      // The wait begins before the click, so that a window that opens quickly isn't missed. For
      // other targets this is false.
      const outside = seen === 'outside' && page.waitForEvent('popup');
      await icon.click();
      if (outside) await outside;
      else {
        // A regular expression is an object too, so only the page property tells a web page from a
        // text of the app.
        const isWeb = typeof seen === 'object' && 'page' in seen;
        const found = isWeb
          ? page.frameLocator('iframe:visible').getByRole('heading', { name: seen.page })
          : page.getByText(seen, { exact: true }).filter({ visible: true });
        await expect(found.first()).toBeVisible();
        // One step back may not be enough, so it goes on until the icon is in sight again; the
        // next icon of this edition is pressed on the same home.
        do await page.evaluate('device.back()');
        while (!(await icon.isVisible()));
      }
    }
  });
}
