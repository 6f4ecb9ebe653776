// Turkey's provinces and districts, by code points. They name what outside records call so, three of them
// outside Turkey.

const ILCELER = {
  Adana:
    'Aladağ, Ceyhan, Feke, Karaisalı, Karataş, Kozan, Pozantı, Saimbeyli, Sarıçam, Seyhan, Tufanbeyli, Yumurtalık, Yüreğir, Çukurova, İmamoğlu',
  Adıyaman: 'Adıyaman Merkez, Besni, Gerger, Gölbaşı, Kâhta, Samsat, Sincik, Tut, Çelikhan',
  Afyonkarahisar:
    'Afyonkarahisar Merkez, Bayat, Başmakçı, Bolvadin, Dazkırı, Dinar, Emirdağ, Evciler, Hocalar, Kızılören, Sandıklı, Sinanpaşa, Sultandağı, Çay, Çobanlar, İhsaniye, İscehisar, Şuhut',
  Aksaray: 'Aksaray Merkez, Ağaçören, Eskil, Gülağaç, Güzelyurt, Ortaköy, Sarıyahşi, Sultanhanı',
  Amasya: 'Amasya Merkez, Göynücek, Gümüşhacıköy, Hamamözü, Merzifon, Suluova, Taşova',
  Ankara:
    'Akyurt, Altındağ, Ayaş, Balâ, Beypazarı, Elmadağ, Etimesgut, Evren, Gölbaşı, Güdül, Haymana, Kahramankazan, Kalecik, Keçiören, Kızılcahamam, Mamak, Nallıhan, Polatlı, Pursaklar, Sincan, Yenimahalle, Çamlıdere, Çankaya, Çubuk, Şereflikoçhisar',
  Antalya:
    'Akseki, Aksu, Alanya, Demre, Döşemealtı, Elmalı, Finike, Gazipaşa, Gündoğmuş, Kaş, Kemer, Kepez, Konyaaltı, Korkuteli, Kumluca, Manavgat, Muratpaşa, Serik, İbradı',
  Ardahan: 'Ardahan Merkez, Damal, Göle, Hanak, Posof, Çıldır',
  Artvin: 'Ardanuç, Arhavi, Artvin Merkez, Borçka, Hopa, Kemalpaşa, Murgul, Yusufeli, Şavşat',
  Aydın:
    'Bozdoğan, Buharkent, Didim, Efeler, Germencik, Karacasu, Karpuzlu, Koçarlı, Kuyucak, Kuşadası, Köşk, Nazilli, Sultanhisar, Söke, Yenipazar, Çine, İncirliova',
  Ağrı: 'Ağrı Merkez, Diyadin, Doğubayazıt, Eleşkirt, Hamur, Patnos, Taşlıçay, Tutak',
  Balıkesir:
    'Altıeylül, Ayvalık, Balya, Bandırma, Bigadiç, Burhaniye, Dursunbey, Edremit, Erdek, Gömeç, Gönen, Havran, Karesi, Kepsut, Manyas, Marmara, Savaştepe, Susurluk, Sındırgı, İvrindi',
  Bartın: 'Amasra, Bartın Merkez, Kurucaşile, Ulus',
  Batman: 'Batman Merkez, Beşiri, Gercüş, Hasankeyf, Kozluk, Sason',
  Bayburt: 'Aydıntepe, Bayburt Merkez, Demirözü',
  Bilecik: 'Bilecik Merkez, Bozüyük, Gölpazarı, Osmaneli, Pazaryeri, Söğüt, Yenipazar, İnhisar',
  Bingöl: 'Adaklı, Bingöl Merkez, Genç, Karlıova, Kiğı, Solhan, Yayladere, Yedisu',
  Bitlis: 'Adilcevaz, Ahlat, Bitlis Merkez, Güroymak, Hizan, Mutki, Tatvan',
  Bolu: 'Bolu Merkez, Dörtdivan, Gerede, Göynük, Kıbrıscık, Mengen, Mudurnu, Seben, Yeniçağa',
  Burdur:
    'Altınyayla, Ağlasun, Bucak, Burdur Merkez, Gölhisar, Karamanlı, Kemer, Tefenni, Yeşilova, Çavdır, Çeltikçi',
  Bursa:
    'Büyükorhan, Gemlik, Gürsu, Harmancık, Karacabey, Keles, Kestel, Mudanya, Mustafakemalpaşa, Nilüfer, Orhaneli, Orhangazi, Osmangazi, Yenişehir, Yıldırım, İnegöl, İznik',
  Denizli:
    'Acıpayam, Babadağ, Baklan, Bekilli, Beyağaç, Bozkurt, Buldan, Güney, Honaz, Kale, Merkezefendi, Pamukkale, Sarayköy, Serinhisar, Tavas, Çal, Çameli, Çardak, Çivril',
  Diyarbakır:
    'Bağlar, Bismil, Dicle, Ergani, Eğil, Hani, Hazro, Kayapınar, Kocaköy, Kulp, Lice, Silvan, Sur, Yenişehir, Çermik, Çüngüş, Çınar',
  Düzce: 'Akçakoca, Cumayeri, Düzce Merkez, Gölyaka, Gümüşova, Kaynaşlı, Yığılca, Çilimli',
  Edirne:
    'Edirne Merkez, Enez, Havsa, Keşan, Lalapaşa, Meriç, Süloğlu, Uzunköprü, İpsala, Περιφερειακή Ενότητα Έβρου',
  Elâzığ:
    'Alacakaya, Arıcak, Ağın, Baskil, Elâzığ Merkez, Karakoçan, Keban, Kovancılar, Maden, Palu, Sivrice',
  Erzincan: 'Erzincan Merkez, Kemah, Kemaliye, Otlukbeli, Refahiye, Tercan, Çayırlı, Üzümlü, İliç',
  Erzurum:
    'Aziziye, Aşkale, Horasan, Hınıs, Karayazı, Karaçoban, Köprüköy, Narman, Oltu, Olur, Palandöken, Pasinler, Pazaryolu, Tekman, Tortum, Uzundere, Yakutiye, Çat, İspir, Şenkaya',
  Eskişehir:
    'Alpu, Beylikova, Günyüzü, Han, Mahmudiye, Mihalgazi, Mihalıççık, Odunpazarı, Sarıcakaya, Seyitgazi, Sivrihisar, Tepebaşı, Çifteler, İnönü',
  Gaziantep: 'Araban, Karkamış, Nizip, Nurdağı, Oğuzeli, Yavuzeli, İslahiye, Şahinbey, Şehitkamil',
  Giresun:
    'Alucra, Bulancak, Dereli, Doğankent, Espiye, Eynesil, Giresun Merkez, Görele, Güce, Keşap, Piraziz, Tirebolu, Yağlıdere, Çamoluk, Çanakçı, Şebinkarahisar',
  Gümüşhane: 'Gümüşhane Merkez, Kelkit, Köse, Kürtün, Torul, Şiran',
  Hakkâri: 'Derecik, Hakkari Merkez, Yüksekova, Çukurca, Şemdinli',
  Hatay:
    'Altınözü, Antakya, Arsuz, Belen, Defne, Dörtyol, Erzin, Hassa, Kumlu, Kırıkhan, Payas, Reyhanlı, Samandağ, Yayladağı, İskenderun',
  Isparta:
    'Aksu, Atabey, Eğirdir, Gelendost, Gönen, Isparta Merkez, Keçiborlu, Senirkent, Sütçüler, Uluborlu, Yalvaç, Yenişarbademli, Şarkikaraağaç',
  Iğdır: 'Aralık, Iğdır Merkez, Karakoyunlu, Tuzluca',
  Kahramanmaraş:
    'Afşin, Andırın, Dulkadiroğlu, Ekinözü, Elbistan, Göksun, Nurhak, Onikişubat, Pazarcık, Türkoğlu, Çağlayancerit',
  Karabük: 'Eflani, Eskipazar, Karabük Merkez, Ovacık, Safranbolu, Yenice',
  Karaman: 'Ayrancı, Başyayla, Ermenek, Karaman Merkez, Kazımkarabekir, Sarıveliler',
  Kars: 'Akyaka, Arpaçay, Digor, Kars Merkez, Kağızman, Sarıkamış, Selim, Susuz',
  Kastamonu:
    'Abana, Araç, Azdavay, Ağlı, Bozkurt, Cide, Daday, Devrekani, Doğanyurt, Hanönü, Kastamonu Merkez, Küre, Pınarbaşı, Seydiler, Taşköprü, Tosya, Çatalzeytin, İhsangazi, İnebolu, Şenpazar',
  Kayseri:
    'Akkışla, Bünyan, Develi, Felahiye, Hacılar, Kocasinan, Melikgazi, Pınarbaşı, Sarıoğlan, Sarız, Talas, Tomarza, Yahyalı, Yeşilhisar, Özvatan, İncesu',
  Kilis: 'Elbeyli, Kilis Merkez, Musabeyli, Polateli',
  Kocaeli:
    'Başiskele, Darıca, Derince, Dilovası, Gebze, Gölcük, Kandıra, Karamürsel, Kartepe, Körfez, Çayırova, İzmit',
  Konya:
    'Ahırlı, Akören, Akşehir, Altınekin, Beyşehir, Bozkır, Cihanbeyli, Derbent, Derebucak, Doğanhisar, Emirgazi, Ereğli, Güneysınır, Hadim, Halkapınar, Hüyük, Ilgın, Kadınhanı, Karapınar, Karatay, Kulu, Meram, Sarayönü, Selçuklu, Seydişehir, Taşkent, Tuzlukçu, Yalıhüyük, Yunak, Çeltik, Çumra',
  Kütahya:
    'Altıntaş, Aslanapa, Domaniç, Dumlupınar, Emet, Gediz, Hisarcık, Kütahya Merkez, Pazarlar, Simav, Tavşanlı, Çavdarhisar, Şaphane',
  Kırklareli:
    'Babaeski, Demirköy, Kofçaz, Kırklareli Merkez, Lüleburgaz, Pehlivanköy, Pınarhisar, Vize',
  Kırıkkale:
    'Bahşılı, Balışeyh, Delice, Karakeçili, Keskin, Kırıkkale Merkez, Sulakyurt, Yahşihan, Çelebi',
  Kırşehir: 'Akpınar, Akçakent, Boztepe, Kaman, Kırşehir Merkez, Mucur, Çiçekdağı',
  Malatya:
    'Akçadağ, Arapgir, Arguvan, Battalgazi, Darende, Doğanyol, Doğanşehir, Hekimhan, Kale, Kuluncak, Pütürge, Yazıhan, Yeşilyurt',
  Manisa:
    'Ahmetli, Akhisar, Alaşehir, Demirci, Gölmarmara, Gördes, Kula, Köprübaşı, Kırkağaç, Salihli, Saruhanlı, Sarıgöl, Selendi, Soma, Turgutlu, Yunusemre, Şehzadeler',
  Mardin: 'Artuklu, Dargeçit, Derik, Kızıltepe, Mazıdağı, Midyat, Nusaybin, Savur, Yeşilli, Ömerli',
  Mersin:
    'Akdeniz, Anamur, Aydıncık, Bozyazı, Erdemli, Gülnar, Mezitli, Mut, Silifke, Tarsus, Toroslar, Yenişehir, Çamlıyayla',
  Muğla:
    'Bodrum, Dalaman, Datça, Fethiye, Kara Ada, Kavaklıdere, Köyceğiz, Marmaris, Menteşe, Milas, Ortaca, Seydikemer, Ula, Yatağan, Περιφερειακή Ενότητα Καλύμνου',
  Muş: 'Bulanık, Hasköy, Korkut, Malazgirt, Muş Merkez, Varto',
  Nevşehir: 'Acıgöl, Avanos, Derinkuyu, Gülşehir, Hacıbektaş, Kozaklı, Nevşehir Merkez, Ürgüp',
  Niğde: 'Altunhisar, Bor, Niğde Merkez, Ulukışla, Çamardı, Çiftlik',
  Ordu: 'Akkuş, Altınordu, Aybastı, Fatsa, Gölköy, Gülyalı, Gürgentepe, Kabadüz, Kabataş, Korgan, Kumru, Mesudiye, Perşembe, Ulubey, Çamaş, Çatalpınar, Çaybaşı, Ünye, İkizce',
  Osmaniye: 'Bahçe, Düziçi, Hasanbeyli, Kadirli, Osmaniye Merkez, Sumbas, Toprakkale',
  Rize: 'Ardeşen, Derepazarı, Fındıklı, Güneysu, Hemşin, Kalkandere, Pazar, Rize Merkez, Çamlıhemşin, Çayeli, İkizdere, İyidere',
  Sakarya:
    'Adapazarı, Akyazı, Arifiye, Erenler, Ferizli, Geyve, Hendek, Karapürçek, Karasu, Kaynarca, Kocaali, Pamukova, Sapanca, Serdivan, Söğütlü, Taraklı',
  Samsun:
    '19 Mayıs, Alaçam, Asarcık, Atakum, Ayvacık, Bafra, Canik, Havza, Kavak, Ladik, Salıpazarı, Tekkeköy, Terme, Vezirköprü, Yakakent, Çarşamba, İlkadım',
  Siirt: 'Baykan, Eruh, Kurtalan, Pervari, Siirt Merkez, Tillo, Şirvan',
  Sinop: 'Ayancık, Boyabat, Dikmen, Durağan, Erfelek, Gerze, Saraydüzü, Sinop Merkez, Türkeli',
  Sivas:
    'Akıncılar, Altınyayla, Divriği, Doğanşar, Gemerek, Gölova, Gürün, Hafik, Kangal, Koyulhisar, Sivas Merkez, Suşehri, Ulaş, Yıldızeli, Zara, İmranlı, Şarkışla',
  Tekirdağ:
    'Ergene, Hayrabolu, Kapaklı, Malkara, Marmaraereğlisi, Muratlı, Saray, Süleymanpaşa, Çerkezköy, Çorlu, Şarköy',
  Tokat:
    'Almus, Artova, Başçiftlik, Erbaa, Niksar, Pazar, Reşadiye, Sulusaray, Tokat Merkez, Turhal, Yeşilyurt, Zile',
  Trabzon:
    'Akçaabat, Araklı, Arsin, Beşikdüzü, Dernekpazarı, Düzköy, Hayrat, Köprübaşı, Maçka, Of, Ortahisar, Sürmene, Tonya, Vakfıkebir, Yomra, Çarşıbaşı, Çaykara, Şalpazarı',
  Tunceli: 'Hozat, Mazgirt, Nazımiye, Ovacık, Pertek, Pülümür, Tunceli Merkez, Çemişgezek',
  Uşak: 'Banaz, Eşme, Karahallı, Sivaslı, Ulubey, Uşak Merkez',
  Van: 'Bahçesaray, Başkale, Edremit, Erciş, Gevaş, Gürpınar, Muradiye, Saray, Tuşba, Çaldıran, Çatak, Özalp, İpekyolu',
  Yalova: 'Altınova, Armutlu, Termal, Yalova Merkez, Çiftlikköy, Çınarcık',
  Yozgat:
    'Akdağmadeni, Aydıncık, Boğazlıyan, Kadışehri, Saraykent, Sarıkaya, Sorgun, Yenifakılı, Yerköy, Yozgat Merkez, Çandır, Çayıralan, Çekerek, Şefaatli',
  Zonguldak: 'Alaplı, Devrek, Ereğli, Gökçebey, Kilimli, Kozlu, Zonguldak Merkez, Çaycuma',
  Çanakkale:
    'Ayvacık, Bayramiç, Biga, Bozcaada, Eceabat, Ezine, Gelibolu, Gökçeada, Lapseki, Yenice, Çan, Çanakkale Merkez',
  Çankırı:
    'Atkaracalar, Bayramören, Eldivan, Ilgaz, Korgun, Kurşunlu, Kızılırmak, Orta, Yapraklı, Çankırı Merkez, Çerkeş, Şabanözü',
  Çorum:
    'Alaca, Bayat, Boğazkale, Dodurga, Kargı, Laçin, Mecitözü, Ortaköy, Osmancık, Oğuzlar, Sungurlu, Uğurludağ, Çorum Merkez, İskilip',
  İstanbul:
    'Adalar, Arnavutköy, Ataşehir, Avcılar, Bahçelievler, Bakırköy, Bayrampaşa, Bağcılar, Başakşehir, Beykoz, Beylikdüzü, Beyoğlu, Beşiktaş, Büyükçekmece, Esenler, Esenyurt, Eyüpsultan, Fatih, Gaziosmanpaşa, Güngören, Kadıköy, Kartal, Kâğıthane, Küçükçekmece, Maltepe, Pendik, Sancaktepe, Sarıyer, Silivri, Sultanbeyli, Sultangazi, Tuzla, Zeytinburnu, Çatalca, Çekmeköy, Ümraniye, Üsküdar, Şile, Şişli',
  İzmir:
    'Aliağa, Balçova, Bayraklı, Bayındır, Bergama, Beydağ, Bornova, Buca, Dikili, Foça, Gaziemir, Güzelbahçe, Karabağlar, Karaburun, Karşıyaka, Kemalpaşa, Kiraz, Konak, Kınık, Menderes, Menemen, Narlıdere, Seferihisar, Selçuk, Tire, Torbalı, Urla, Çeşme, Çiğli, Ödemiş',
  Şanlıurfa:
    'Akçakale, Birecik, Bozova, Ceylanpınar, Eyyübiye, Halfeti, Haliliye, Harran, Hilvan, Karaköprü, Siverek, Suruç, Viranşehir',
  Şırnak: 'Beytüşşebap, Cizre, Güçlükonak, Silopi, Uludere, İdil, Şırnak Merkez',
}

/** Province to districts. */
export const IL_ILCELERI: Readonly<Record<string, readonly string[]>> = Object.fromEntries(
  Object.entries(ILCELER).map(([il, ilceler]) => [il, ilceler.split(', ')]),
)
