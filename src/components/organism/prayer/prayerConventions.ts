/** The ways to calculate prayer times, with the service's code for each. With 99 it takes the user's own angles. */
export const prayerConventions = [
  { name: 'Custom Angles', code: 99 },
  { name: 'Shia Ithna-Ansari', code: 0 },
  { name: 'University of Islamic Sciences, Karachi', code: 1 },
  { name: 'Islamic Society of North America', code: 2 },
  { name: 'Muslim World League', code: 3 },
  { name: 'Umm Al-Qura University, Makkah', code: 4 },
  { name: 'Egyptian General Authority of Survey', code: 5 },
  { name: 'Institute of Geophysics, University of Tehran', code: 7 },
  { name: 'Gulf Region', code: 8 },
  { name: 'Kuwait', code: 9 },
  { name: 'Qatar', code: 10 },
  { name: 'Majlis Ugama Islam Singapura, Singapore', code: 11 },
  { name: 'Union Organization islamic de France', code: 12 },
  { name: 'Diyanet İşleri Başkanlığı, Turkey', code: 13 },
  { name: 'Spiritual Administration of Muslims of Russia', code: 14 },
] as const;
