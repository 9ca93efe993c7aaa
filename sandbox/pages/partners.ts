/*
 * Supplies the texts and tables for partners' pages and documents, found by the last part of their
 * address. `topicAt` first follows a second name to its main one, then takes that row, or makes up
 * a general topic from the address itself. A row keeps its table as one string to stay short, and
 * the string is taken apart on each call. The tables here are never changed, and each call returns
 * a new object, so callers share nothing. The texts are in Indonesian only, whatever the visitor's
 * language.
 */
import { titleOf } from './layout.ts';

/** The content of a partner's page or document. */
export type Topic = {
  /**
   * For a known address this is the title written in its row, which can differ from what the
   * address suggests: `usaha-kecil` gives "Izin Usaha Kecil", and `signup` gives "Tabungan Haji".
   * So the title can't be turned back into the address. Only addresses without a row get a title
   * made by `titleOf`.
   */
  title: string;
  /** The folder and name of one of the sandbox's pictures. */
  picture: string;
  /**
   * Has content for rows and general topics alike, unlike `facts`, which may be empty. A topic
   * without a table has to say everything here, as `segera-hadir` does.
   */
  text: string;
  /** Lines of a table, each with a name and what belongs to it. */
  facts: [name: string, what: string][];
};

/** By address. The facts of a row read `Subuh: 2 rakaat; Zuhur: 4 rakaat`. */
const rows: Record<string, [title: string, picture: string, text: string, facts: string]> = {
  // Worship
  quran: [
    'Al-Qur’an',
    'wide/pengajianIbu',
    'Surah yang paling sering dibaca, lengkap dengan jumlah ayatnya.',
    'Al-Fatihah: 7 ayat; Ya Sin: 83 ayat; Ar-Rahman: 78 ayat; Al-Mulk: 30 ayat; Al-Ikhlas: 4 ayat; Al-Falaq: 5 ayat; An-Nas: 6 ayat',
  ],
  'doa-harian': [
    'Doa Harian',
    'upright/sajadah',
    'Doa pendek untuk sehari-hari.',
    'Sebelum tidur: Bismika Allahumma ahya wa amut; Bangun tidur: Alhamdulillahilladzi ahyana ba’da ma amatana wa ilaihin nusyur; Keluar rumah: Bismillahi tawakkaltu ‘alallah; Masuk masjid: Allahummaftah li abwaba rahmatik',
  ],
  zakat: [
    'Zakat',
    'photos/aid',
    'Hitung dan tunaikan zakat. Amil menyalurkannya di kecamatan tempat Anda tinggal.',
    'Zakat fitrah: 2,5 kg beras; Zakat mal: 2,5% setahun; Nisab zakat mal: 85 gram emas; Zakat penghasilan: 2,5% sebulan',
  ],
  infak: [
    'Infak',
    'wide/relawan',
    'Setiap rupiah dicatat dan dilaporkan setiap Jumat.',
    'Renovasi tempat wudu: 82% terkumpul; Beasiswa yatim: 64% terkumpul; Ambulans warga: 37% terkumpul; Makan Jumat: 91% terkumpul',
  ],
  kajian: [
    'Kajian',
    'wide/pengajianIbu',
    'Terbuka untuk umum. Tempat untuk ibu dan anak selalu disediakan.',
    'Senin: Tafsir, ba’da Magrib; Rabu: Fikih keluarga, 09.00; Kamis: Yasinan, ba’da Isya; Sabtu: Tahsin remaja, 16.00; Ahad: Kuliah subuh, 05.00',
  ],
  umrah: [
    'Umrah',
    'wide/masjidSenja',
    'Paket dari biro berizin, dengan pembimbing dari kota Anda.',
    'Reguler, 9 hari: Rp29.500.000; Plus Madinah, 12 hari: Rp34.900.000; Ramadan, 12 hari: Rp42.000.000; Keluarga, 9 hari: Rp27.900.000',
  ],
  masjid: [
    'Masjid',
    'photos/mosque',
    'Masjid di sekitar Anda dan yang tersedia di sana.',
    'Masjid Raya Al-Hikmah: perpustakaan; Masjid An-Nur: ramah kursi roda; Masjid Baiturrahman: klinik; Musala Stasiun: buka 24 jam',
  ],
  wakaf: [
    'Wakaf',
    'wide/warung',
    'Pokoknya tetap, manfaatnya terus mengalir.',
    'Warung wakaf: 2 kampung; Sumur bor: 14 titik; Ruang kelas: 6 ruang; Kebun buah: 3 hektare',
  ],
  donasi: [
    'Donasi',
    'photos/aid',
    'Bantuan sampai dalam tiga hari, dan Anda menerima fotonya.',
    'Korban banjir: 1.240 paket; Buku sekolah: 860 anak; Kursi roda: 35 warga; Dapur umum: 4 posko',
  ],
  relawan: [
    'Relawan',
    'wide/relawan',
    'Dua jam seminggu sudah berarti.',
    'Mengajar mengaji: Selasa, 16.00; Dapur umum: Jumat, 04.00; Bersih masjid: Sabtu, 07.00; Antar lansia: sesuai panggilan',
  ],
  'empat-puluh-hadis': [
    'Empat Puluh Hadis',
    'upright/ngaji',
    'Pokok bahasan hadis yang pertama.',
    'Hadis 1: Niat; Hadis 2: Islam, iman dan ihsan; Hadis 3: Rukun Islam; Hadis 6: Halal dan haram; Hadis 7: Agama adalah nasihat',
  ],
  bersuci: [
    'Bersuci',
    'upright/sajadah',
    'Urutan wudu.',
    '1: Niat; 2: Membasuh muka; 3: Membasuh tangan sampai siku; 4: Mengusap kepala; 5: Membasuh kaki sampai mata kaki; 6: Tertib',
  ],
  salat: [
    'Salat',
    'upright/sajadah',
    'Jumlah rakaat salat wajib.',
    'Subuh: 2 rakaat; Zuhur: 4 rakaat; Asar: 4 rakaat; Magrib: 3 rakaat; Isya: 4 rakaat',
  ],
  'tanya-jawab': [
    'Tanya Jawab',
    'wide/pengajianIbu',
    'Pertanyaan dijawab para guru setiap Kamis.',
    'Wudu di kereta: boleh dengan air sedikit; Salat di perjalanan: boleh dijamak; Anak belum balig: diajak, tidak dipaksa',
  ],
  'kitab-daring': [
    'Kitab Daring',
    'photos/reading',
    'Dibaca bersama, satu bab sepekan.',
    'Pekan ini: Adab bertetangga; Pekan depan: Menjaga lisan; Berikutnya: Sabar dan syukur',
  ],
  'jadwal-khotib': [
    'Jadwal Khotib',
    'photos/mosque',
    'Khutbah dimulai lima menit setelah azan Zuhur.',
    'Jumat pertama: Ust. Yusuf Hakim; Jumat kedua: Ust. Ahmad Fauzi; Jumat ketiga: Ust. Hasan Basri; Jumat keempat: Ust. Zainal Arifin',
  ],
  'arah-kiblat': [
    'Arah Kiblat',
    'wide/masjidSenja',
    'Dihitung dari utara, searah jarum jam.',
    'Jakarta: 295°; Bandung: 295°; Surabaya: 294°; Yogyakarta: 295°; Medan: 293°; Makassar: 292°; Denpasar: 294°',
  ],
  // Daily life
  kesehatan: [
    'Kesehatan',
    'photos/health',
    'Pemeriksaan gratis setiap Jumat, tanpa mendaftar.',
    'Tekanan darah: 08.00–11.00; Gula darah: 08.00–11.00; Mata: 13.30–15.00; Imunisasi: Rabu, 09.00',
  ],
  kuliner: [
    'Kuliner',
    'wide/sate',
    'Warung pilihan, semuanya bersertifikat halal.',
    'Sate Pak Agus: 0,4 km; Soto Bu Lina: 0,6 km; Kedai Fajar: 0,9 km; Dapur Putri: 1,3 km',
  ],
  busana: [
    'Busana',
    'square/batik',
    'Buatan perajin, dikirim dari bengkelnya.',
    'Kemeja batik: mulai Rp185.000; Mukena katun: mulai Rp145.000; Sarung tenun: mulai Rp120.000; Peci rajut: mulai Rp35.000',
  ],
  buku: [
    'Buku',
    'photos/reading',
    'Yang paling banyak dipinjam bulan ini.',
    'Kisah Para Nabi: 132 kali; Matematika Ceria: 118 kali; Resep Nusantara: 97 kali; Bertani di Halaman: 85 kali',
  ],
  wisata: [
    'Wisata',
    'wide/borobudur',
    'Tiket keluarga berlaku untuk empat orang.',
    'Candi: Rp150.000; Kebun teh: Rp60.000; Pantai: Rp40.000; Museum kota: gratis',
  ],
  pasar: [
    'Pasar',
    'wide/pasar',
    'Harga rata-rata pagi ini.',
    'Beras, 1 kg: Rp14.500; Telur, 1 kg: Rp28.000; Cabai merah, 1 kg: Rp42.000; Bawang merah, 1 kg: Rp35.000; Minyak, 1 liter: Rp18.000',
  ],
  transportasi: [
    'Transportasi',
    'wide/stasiun',
    'Berangkat dari terminal dan stasiun kota.',
    'Bus kota: setiap 10 menit; Kereta pagi: 04.30 dan 05.15; Angkutan desa: sampai 20.00; Kapal: Selasa dan Jumat',
  ],
  pendidikan: [
    'Pendidikan',
    'wide/kelas',
    'Pendaftaran murid baru dibuka bulan depan.',
    'TK: 24 sekolah; SD: 61 sekolah; SMP: 33 sekolah; SMA dan SMK: 27 sekolah; Kelas malam: 5 tempat',
  ],
  sekolah: [
    'Sekolah',
    'wide/kelas',
    'Kunjungi saat jam belajar, kami senang menerima tamu.',
    'Masuk: 07.00; Pulang: 13.30; Makan siang: disediakan; Antar jemput: 4 rute',
  ],
  // The city
  'layanan-warga': [
    'Layanan Warga',
    'wide/kota',
    'Loket buka Senin sampai Jumat, 08.00–15.00.',
    'Surat keterangan: 1 hari; Perizinan: 5 hari; Pengaduan: dijawab dalam 2 hari',
  ],
  surat: [
    'Surat Keterangan',
    'wide/kota',
    'Bawa KTP dan kartu keluarga.',
    'Domisili: 1 hari; Kelahiran: 1 hari; Pindah: 3 hari; Tidak mampu: 1 hari',
  ],
  perizinan: [
    'Perizinan',
    'wide/warung',
    'Pilih izin yang Anda perlukan di menu.',
    'Usaha kecil: 3 hari, gratis; Bangunan: 14 hari; Keramaian: 2 hari',
  ],
  'usaha-kecil': [
    'Izin Usaha Kecil',
    'wide/warung',
    'Gratis untuk usaha dengan pekerja kurang dari lima orang.',
    'Formulir: 2 halaman; Foto tempat usaha: 1 lembar; Selesai dalam: 3 hari',
  ],
  bangunan: [
    'Izin Bangunan',
    'wide/kampung',
    'Petugas datang sekali untuk memeriksa lahan.',
    'Gambar denah: 2 rangkap; Sertifikat tanah: salinan; Selesai dalam: 14 hari',
  ],
  pengaduan: [
    'Pengaduan',
    'wide/kampung',
    'Yang dilaporkan warga pekan ini.',
    'Lampu jalan padam: 12 laporan, 9 selesai; Jalan berlubang: 7 laporan, 3 selesai; Sampah: 5 laporan, 5 selesai',
  ],
  'bantuan-sosial': [
    'Bantuan Sosial',
    'photos/aid',
    'Penyaluran berikutnya di balai kelurahan.',
    'Beras 10 kg: tanggal 5; Bantuan sekolah: tanggal 12; Lansia: diantar ke rumah',
  ],
  'jadwal-kerja-bakti': [
    'Jadwal Kerja Bakti',
    'photos/cleanUp',
    'Bawa sapu dan topi, minuman disediakan.',
    'RT 01 sampai 03: Ahad pertama; RT 04 sampai 06: Ahad kedua; Taman dan selokan: Ahad ketiga',
  ],
  // Campus and work
  'portal-kampus': [
    'Portal Kampus',
    'photos/graduation',
    'Semester genap dimulai tanggal 1 Februari.',
    'Isi rencana studi: sampai 25 Januari; Kuliah perdana: 1 Februari; Ujian tengah semester: 22 Maret; Wisuda: 30 Agustus',
  ],
  'panduan-akademik': [
    'Panduan Akademik',
    'photos/graduation',
    'Ringkasan peraturan studi.',
    'Beban studi: 144 SKS; Paling banyak: 24 SKS sesemester; Kehadiran: paling sedikit 75%; Cuti: paling lama 2 semester',
  ],
  'jadwal-kuliah': [
    'Jadwal Kuliah',
    'wide/kelas',
    'Ruang dapat berubah, lihat papan di lobi.',
    'Senin, 08.00: Statistika; Selasa, 10.00: Bahasa Inggris; Rabu, 13.00: Akuntansi; Kamis, 08.00: Kewirausahaan',
  ],
  beasiswa: [
    'Beasiswa',
    'photos/graduation',
    'Satu formulir untuk semua beasiswa.',
    'Prestasi: Rp1.500.000 sebulan; Anak pekerja: bebas uang kuliah; Tahfiz: Rp1.000.000 sebulan; Pendaftaran: sampai 28 Februari',
  ],
  perpustakaan: [
    'Perpustakaan',
    'photos/reading',
    'Kartu mahasiswa menjadi kartu anggota.',
    'Buka: 08.00–20.00; Pinjaman: 5 buku; Lama pinjam: 14 hari; Ruang belajar: pesan di meja depan',
  ],
  'biaya-kuliah': [
    'Biaya Kuliah',
    'wide/kota',
    'Dibayar per semester, dapat dicicil tiga kali.',
    'Ekonomi: Rp4.200.000; Teknik: Rp5.100.000; Pendidikan: Rp3.800.000; Keperawatan: Rp4.900.000',
  ],
  universitas: [
    'Universitas',
    'photos/graduation',
    'Kampus terbuka untuk pengunjung setiap Sabtu.',
    'Fakultas: 8; Program studi: 41; Mahasiswa: 17.600; Beasiswa: 1.900',
  ],
  serikat: [
    'Serikat',
    'wide/jalanPagi',
    'Bersama kita lebih didengar.',
    'Anggota: 48.200; Cabang: 34 kota; Iuran: Rp15.000 sebulan; Bantuan hukum: gratis',
  ],
  'undang-undang': [
    'Hak Pekerja',
    'wide/kota',
    'Yang paling sering ditanyakan.',
    'Jam kerja: 40 jam sepekan; Istirahat: 30 menit setiap 4 jam; Cuti tahunan: 12 hari; Cuti melahirkan: 3 bulan',
  ],
  pelatihan: [
    'Pelatihan',
    'wide/kelas',
    'Gratis untuk anggota, dengan sertifikat.',
    'Menulis lamaran: 2 hari; Keselamatan kerja: 3 hari; Pembukuan warung: 5 hari; Las dasar: 10 hari',
  ],
  koperasi: [
    'Koperasi',
    'wide/warung',
    'Milik anggota, untungnya kembali ke anggota.',
    'Simpanan pokok: Rp100.000; Simpanan wajib: Rp25.000 sebulan; Pinjaman: sampai Rp15.000.000; Bagi hasil tahun lalu: 8,2%',
  ],
  // Bank and insurance
  tabungan: [
    'Tabungan',
    'photos/harbour',
    'Dibuka dalam lima menit, tanpa biaya bulanan.',
    'Tabungan harian: mulai Rp50.000; Tabungan anak: mulai Rp20.000; Tabungan haji: mulai Rp100.000; Tabungan usaha: mulai Rp250.000',
  ],
  deposito: [
    'Deposito',
    'photos/market',
    'Bagi hasil dibayar setiap bulan.',
    '1 bulan: 4,25%; 3 bulan: 4,75%; 6 bulan: 5,10%; 12 bulan: 5,50%',
  ],
  kartu: [
    'Kartu',
    'wide/kota',
    'Satu kartu untuk ATM, toko dan transportasi.',
    'Tarik tunai: gratis di 12.000 ATM; Batas harian: Rp10.000.000; Kartu hilang: blokir di aplikasi; Kartu pengganti: 3 hari',
  ],
  pinjaman: [
    'Pinjaman',
    'wide/warung',
    'Angsuran tetap sampai lunas.',
    'Modal usaha: sampai Rp50.000.000; Renovasi rumah: sampai Rp100.000.000; Pendidikan: sampai Rp30.000.000; Jawaban: dalam 2 hari kerja',
  ],
  kantor: [
    'Kantor',
    'wide/kota',
    'Buka Senin sampai Jumat, 08.00–15.00.',
    'Menteng: 0,7 km; Tebet: 3,9 km; Kebayoran Baru: 6,2 km; Pasar Minggu: 9,4 km',
  ],
  kurs: [
    'Kurs',
    'wide/pelabuhan',
    'Harga beli dan jual di kantor kami pagi ini.',
    'USD: 15.980 / 16.180; SGD: 11.870 / 12.060; SAR: 4.240 / 4.330; EUR: 17.210 / 17.480',
  ],
  signup: [
    'Tabungan Haji',
    'wide/masjidSenja',
    'Buka rekening dari rumah, kami bantu sampai nomor porsi keluar.',
    'Setoran awal: Rp100.000; Setoran bulanan: mulai Rp50.000; Porsi haji: saat saldo Rp25.000.000; Biaya: tidak ada',
  ],
  'berita-siaran-pers': [
    'Siaran Pers',
    'wide/kota',
    'Kabar terbaru dari bank.',
    'Januari: 40 kantor memakai tenaga surya; Desember: Kartu kini berlaku di kereta; November: Pinjaman warung tanpa agunan',
  ],
  'rumah-sakit': [
    'Rumah Sakit',
    'photos/health',
    'Tunjukkan polis di aplikasi, biaya kami bayar langsung.',
    'Jakarta: 42 rumah sakit; Bandung: 18 rumah sakit; Surabaya: 23 rumah sakit; Luar negeri: 61 negara',
  ],
  bantuan: [
    'Bantuan',
    'photos/health',
    'Kami menjawab setiap hari, siang dan malam.',
    'Telepon: 1500 555; Surat: care@ovra.example; Darurat di luar negeri: lewat obrolan; Waktu jawab: 3 menit',
  ],
  'infeksi-emerging': [
    'Infeksi Emerging',
    'photos/health',
    'Cara menjaga diri dan orang di sekitar.',
    'Cuci tangan: 20 detik dengan sabun; Masker: di tempat ramai; Batuk: tutup dengan siku; Demam: tetap di rumah dan periksa',
  ],
  'segera-hadir': [
    'Segera hadir',
    'photos/aid',
    'Donasi lewat aplikasi sedang disiapkan bersama mitra pembayaran. Sampai saat itu, kotak infak di masjid menerima donasi Anda.',
    '',
  ],
};

/** Addresses with the same content as another. */
const others: Record<string, string> = {
  'jadwal-kajian': 'kajian',
  donation: 'donasi',
  'mobile-donasi': 'donasi',
  'serikat-pekerja': 'serikat',
};

/**
 * The content of an address like `/pages/info/zakat`; unknown ones, which people write in their chats, get a general
 * text.
 */
export function topicAt(address: string): Topic {
  // Has the same four parts in the same order as a row, so that the next line can take either one
  // apart. `as const` keeps it a tuple of four; otherwise TypeScript would see a list of strings
  // of unknown length. The title comes from the address as it was asked for: `pasar-malam` becomes
  // "Pasar malam", with a capital only at the start, while written rows have titles like "Doa
  // Harian". The empty last part means that there is no table.
  const usual = [titleOf(address), 'photos/cleanUp', 'Kabar, jadwal dan kegiatan untuk seluruh warga', ''] as const;
  // `mobile-donasi` is a second name, so it leads to the row `donasi`; `zakat` isn't, so it is
  // looked up as it is. Second names are followed only once: one that pointed to another second
  // name would end at the general text. They also come first, so a row with the same key would
  // never be reached. Keys must match exactly, without a folder in front and in lower case. The
  // `/pages/info/` links in `pageSettings` rely on these keys; after a renaming they would quietly
  // show the general text.
  const [title, picture, text, facts] = rows[others[address] ?? address] ?? usual;
  return {
    title,
    picture,
    text,
    facts: facts.split('; ').flatMap(fact => {
      // The name ends at the first colon with a space after it, and the rest belongs to the value,
      // further colons included: `Senin, 08.00: Statistika` gives "Senin, 08.00" and "Statistika".
      // The empty place at the start skips the whole match. Since rows are split at a semicolon
      // with a space, that pair of signs can't be used inside a value: the part after it would
      // become a fact of its own, or be dropped if it has no colon. That is why values use commas,
      // as in `12 laporan, 9 selesai`.
      const [, name, what] = /^(.+?): (.+)$/.exec(fact) ?? [];
      // `flatMap` removes one level of brackets, so the pair needs a second one: `[[name, what]]`
      // adds one pair, where `[name, what]` would add two loose strings. The empty list adds
      // nothing. This is how an empty table works: splitting an empty string gives one empty part,
      // which doesn't match, so `name` and `what` are undefined and `facts` ends up empty. The
      // check also proves to TypeScript that both are strings. Pairs keep the order of the row,
      // and equal names aren't merged.
      return name && what ? [[name, what]] : [];
    }),
  };
}
