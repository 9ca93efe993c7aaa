/** The banks that money can be sent to, by their codes. */
export const bankNames: Record<string, string> = Object.fromEntries(
  `002 BRI, 008 Mandiri, 009 BNI, 011 Danamon, 013 Permata, 014 BCA, 016 Maybank, 019 Panin, 022 CIMB Niaga, 023 UOB,
  028 OCBC NISP, 031 Citibank, 036 Windu Kencana, 037 Artha Graha, 041 HSBC, 046 DBS, 050 Standard Chartered,
  067 Deutsche Bank, 089 Rabobank, 095 Mutiara, 097 Mayapada, 110 BJB, 112 BPD Yogyakarta, 113 BPD Jawa Tengah,
  114 Bank Jatim, 116 BPD Aceh, 117 Bank Sumut, 118 Bank Nagari, 119 BPD Riau, 120 BPD Sumatera Selatan,
  121 BPD Lampung, 122 BPD Kalimantan Selatan, 123 BPD Kalimantan Barat, 124 BPD Kalimantan Timur,
  126 BPD Sulawesi Selatan, 127 BPD Sulawesi Utara, 128 BPD Nusa Tenggara Barat, 129 BPD Bali, 130 Bank NTT,
  147 Muamalat, 153 Sinarmas, 167 QNB Kesawan, 200 BTN, 212 Bank Saudara, 213 BTPN, 422 BRI Syariah,
  425 BJB Syariah, 426 Mega, 427 BNI Syariah, 441 Bukopin, 451 Syariah Mandiri, 484 Hana, 485 Bumiputera,
  503 Nationalnobu, 506 Mega Syariah, 536 BCA Syariah, 553 Mayora, 771 Danamon Syariah, 777 Maybank Syariah Indonesia,
  784 Permata Syariah, 785 BTN Syariah, 798 Sinarmas Syariah, 799 OCBC NISP Syariah, 899 OVRA, 947 Maybank Syariah,
  949 Chinatrust, 950 Commonwealth`
    .split(',')
    .map(row => [row.trim().slice(0, 3), row.trim().slice(4)]),
);
