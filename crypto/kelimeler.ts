// The words of the recovery phrase, in Turkish letters folded to a-z. A word's place is its value
// and its first 4 letters are its own. Cards in drawers depend on this list: never change it.

export const WORDLIST: readonly string[] = `
abajur abla abone acele acemi acik acilis adacayi adam adas adet adil adim adres afacan aferin
afis agac agir agustos ahbap ahenk ahir ahsap ahtapot ahududu aile ajanda akademi akarsu akasya
akbaba akil akim akin akis akordeon akraba akrobat aksam aksiyon aktor akvaryum alabalik alaka
alan alarm album alci alet alev alfabe alici alkis altin altlik amac amator ambalaj amblem amca
ampul anahtar ananas anason anit anket anlatim anne anons anten antika apartman araba aralik arama
arazi ardic arena arici ariza arkadas armagan armut aroma arpa arsa arsiv arti arzu asansor asci
asfalt asir aski aslan asma astar astronot atasozu atis atki atlas atlet atli atmosfer atolye atom
avci avize avlu avokado avukat ayakkabi ayar ayaz aydinlik aylik ayna ayni ayran ayri ayva azim
baca badana badem bagaj bagci baglanti baharat bahce bahsis bakis bakkal baklava bakrac balcik
bale balina balkon balon balta bambu bando banka bant banyo baraka barbunya bardak baris basarili
basit baskent baslik basma baston basvuru bati bavul baykus bayram bazlama bebek beceri bedava
begonya bekci beklenti belde belgesel belirti benek benzer beraber berber bere berrak besin
besteci beton beyaz beygir beyzbol bezelye biber biblo bidon bilet bilgi bilim billur bilmece
bilye bina binici birikim birlik bisiklet bitki bizon blok bluz bobin bocek bodrum boga boksor
bolge bolluk bolum boncuk borazan bordo borek boru bostan boya boyut bozkir brokoli bronz bros
bucuk budak bufe bugday buhar buket buklum bulbul bulgur bulmaca bulten bulut bulvar bumerang burc
burgu buro bust butce butik buton butun buyukluk buzdagi buzul caba cacik cadde cadir cagdas
caglayan cagri cakil cakmak calgi cali camasir cambaz camci camlik camurluk canavar canli canta
capa capraz cardak care carik cark carpim carsaf catal cati catlak cavdar cayci cayir cazip ceket
cekirdek cekmece cekyat celenk celik celtik cember cengel centik cephe cerceve cerez cesit cesme
cesni cesur cetvel cevap ceviz cevre ceyiz ceylan ceyrek cezve cicek ciddiyet cift cigdem ciglik
cihaz cikis cikolata cila cilek cilingir cilt cimbiz cimen cinar cingirak cini cinko cips cirak
cirit cirpi cisim cita citirti civciv civi cizelge cizgi cizme coban cocuk cografya cogunluk
cokgen coklu comert comlek conta copluk corap corba corek cosku cozum cubuk cukur cuma cumbus
cumle cuval cuzdan dadi dagci daima daire dakika daktilo dalgic dalis dama damga damla dana
danisman dans dantel darbuka dari davetiye davranis davul dayanak dayi dede defne defter deger
degisim degnek dekor delik delta demet demir demlik deneyim denge deniz denklem depo dere dergi
deri derleme dernek ders desen destek detay deterjan devam deve devir devre deyim dijital diken
dikis dikkat dilekce dilim dinamik dinc dinlenme diploma dipnot direk disiplin disk disli divan
diyalog diyet dizel dizgin dizi doga dogrultu dogu doktor doku dolasim dolgu dolmus dolu domates
domino donanim dondurma donemec dongu donusum doseme dost dosya doviz doyum drama duba duduk
duello duet dugme dugun dukkan duman dumduz dumen dunur dunya durak durbun durgun durus dusunce
duvar duyarli duygu duyuru duzen duzine duzluk ebeveyn ebru edebiyat editor efendi efor efsane
egim egitimci eglence egri ehliyet ekim ekin ekip eklenti ekmek ekoloji ekonomi ekran eksi ekvator
elbise elci eldiven elek eleman elma emanet emek empati emzik endustri enerji engin eniste enlem
entari envanter erdem erguvan erik eriste erken erzak esans esarp eser esik esinti esit eski
eskrim eslik esnaf estetik esya etap etek etiket etkinlik etraf evcil evlat evrak evren eylem
eylul ezber ezgi ezme fabrika faiz fakulte fantezi fare fasulye fatura favori fayans fayda fayton
fazla felsefe fener ferah feribot fermuar feslegen festival fici fidan fide figuran fikir fikra
file filiz film filo filtre final fincan findik firca firfir firin firma firsat firtina fisilti
fiskiye fistik fitil fiyat fiyonk fizik flamingo flut folklor form forum fosil fotograf fren fuar
fular futbolcu gala galeri garanti gargara garip garson gayda gayret gazete gazoz gece gecit
gecmis gelenek gelgit gelisme gemi genc genel genislik geometri gercek gerekce gergedan geri
gevrek geyik gezegen gezgin gezi gida gidis girdap girisim gise gitar giyim giysi gizem gizlilik
gocebe gofret gokdelen gokyuzu golet golf golge gomlek gomme gonca gondol gonullu gorev gorgu
goril gorkem gorsel goruntu gosterge gozcu gozde gozluk grafik gram granit grup gubre guclu gullac
gulus gumruk gumus gunaydin gunduz gunes gunluk gurbuz guresci gurme gurultu guvercin guzellik
haberci hafiza hafta hakem halat hali halka hamak hamle hamsi hamur hangar hanim harc hareket
harita harman hasat hasir haslama hassas hatira hava havlu havuc hayal haylaz hayran hayvan hazine
hazne hece hedef hediye hekim hektar helva hemsire hendek hesap heves heybe heyecan heykel hijyen
hikayeci hindi hirka hisse hizli hizmet hobi hokey horguc horoz hortum hosaf hosgoru hostes hucre
hukuk huner huni hurda hurma huzur iade ibre ibrik icat icecek icerik icgudu ictenlik idare iddia
ideal idman ifade igde igne ihlamur ihtiyac ikaz ikindi ikiz iklim ikramiye iksir ilan ilave ilce
ileri iletisim ilgi ilham ilica ilik iliski ilkbahar ilke ilkokul ilmek imaj imalat imbat imece
imge imkan imla imza inatci ince inci indirim inis insaat ipek iplik iptal ipucu irade irmak irmik
isaret isci isik isim isinma isirgan iskambil iskele islak islemci islik ispanak issiz istasyon
istekli itfaiye ithal itibar itina itir ivme iyilik iyimser izah izci izgara izin izleyici jaluzi
jelatin jeoloji jest jeton jilet joker jole judo juri kabartma kabin kablo kabul kadayif kadife
kadro kafes kafiye kagit kahkaha kahraman kahvalti kakao kaktus kalas kalbur kaldirim kalem kalite
kalkan kalori kalpak kamara kamera kamis kamp kamu kamyon kanarya kanca kanepe kanguru kanit kano
kantin kanun kanyon kapak kapi kaplan kapsam kaptan karanfil karbon kardes kare kargo karides
karma karnaval karpuz karsilik kartal karyola kasa kaset kasirga kask kasmir katalog kategori kati
katki katman katran kavanoz kavram kavsak kavun kaya kaydirak kaygan kayisi kaykay kaymak kaynak
kazak kazi kazma kebap kece keci kedi kefir kekik keklik kelebek keloglan keman kemer kenar kent
kepce kepenk kereste kervan kese kesinlik keskin kestane keten kevgir keyifli kibar kibrit kiler
kilit kilo kimlik kimyager kina kipirti kira kiremit kirinti kirmizi kirpi kirsal kisa kisi kiskac
kislik kisnis kitap kitle kivam kivi kivrim kiyafet kiyi kiyma kizak kizil klarnet klasor klavye
klima klip koala kofte koku kola koli kolonya koltuk kolye komedyen komik komodin komposto komsu
komur konak konfor koni konser kontrol konu konvoy kopca kopek kopru kopuk kopya kordon korfez
koridor korkuluk korner koro korsan koru kose kosk kostum kosu kota kova kovboy koyu koza kraker
krater krem kres kriko kristal kroki kubbe kucuk kufe kugu kukla kulaklik kule kulis kullanim kulp
kultur kulube kumas kumbara kume kumpas kumru kumsal kundura kunefe kunye kupa kupe kupon kurabiye
kurbaga kurdele kure kurgu kurk kurnaz kursu kuru kurye kusak kusbasi kusku kutlama kutu kuvet
kuvvet kuyu kuzen kuzgun kuzu labirent lacivert lahana lahmacun lale lama lamba lapa lastik lavabo
lazer leblebi legen leke lens leopar levha levrek leylek lezzet lider liman limonata limuzin lira
lisans lise liste litre lobi lodos logo lokanta lokma lokum lufer lunapark lutuf macera macun
madalya madde madenci magaza mahalle mahzen makarna makbuz maket makinist makyaj malzeme mama
manav mandolin manevra mangal manken manolya manset mantar manzara maraton margarin market
marmelat mart marul masal maskot masrapa matara matbaaci materyal matkap mavi maya maydanoz mayis
maymun mayo mazot medya mekan mekik mektup melodi meltem memleket memnun memur mendil menekse
mentese menu mera mercimek merdiven merhamet merkez mermer mert mesafe mese meshur meslek mesrubat
metal metin metropol mevsim meydan meze mezgit mezun midilli midye miknatis mikrofon mikser miktar
mimar mimoza minder mineral mini minyatur mirilti misafir misir misket mitoloji mizahci mobilya
moda model modul mola monitor moral morina motel motif motor mucadele mucevher mucver muhabir
muhendis muhtar muhur mujde mukavva murekkep musluk musteri mutfak mutluluk muze muzik nadir
naftalin nakis nakliyat nalbant nane narin naylon nazli neden nefes nefis negatif nehir nektar
neon nergis nese nesil nesne nezaket nilufer nine ninni nisanli nitelik niyet nobetci nohut normal
nostalji nota noter nufus obje ocak odak odeme odenek odev odul odun ofis oglak ogle ogretmen ogun
ogut okcu oklava oksijen okul okuma okur okuyucu okyanus olanak olasilik olay olcek olcu olgunluk
olta oluk olusum omlet omur onarim onay oncelik oncu onder onem oneri onlem onluk onsoz onur opera
optik orak oran ordek orgu orkestra orkide orman ornek orta ortu orumcek oteki otel otobus otogar
otomobil otopark oturma ovgu oyku oyma oyuncak ozan ozel ozen ozet ozgunluk ozlem ozne ozveri
pabuc paca paket palamut palet palmiye palto palyaco pamuk panayir pancar panda panjur pankart
pano pansiyon panter papagan papyon para parcacik parfum parilti park parlak parola partner
pasaport paspas pastane patates paten patika patlican patron payet paylasim pazarlik pecete pedal
pekmez pelerin pelikan pembe penalti pencere penguen perde pergel peron personel pervaz pestil
petek petrol peynir peyzaj pide pijama pikap piknik pilav pilic pilot pinar pipet piramit pirinc
pirlanta pirzola pist piyano piyes pizza plaj plak plan plastik platform pompa ponpon porsiyon
portakal poset posta pota poyraz pozisyon pratik prenses priz problem profil proje protein prova
puan puding pudra pure puruz puskul pusula radar radyator rahatlik raket rakip ralli rampa randevu
ranza rapor razi recel recine refah rehber reklam rekor rende renk resim resmi ressam reyon rica
rihtim ritim robot roka roket roman roportaj rosto rota rozet rulo ruya ruzgar saat sabah sabit
sablon sabun sacak sade sadik safari safir saflik safran saganak saglikli saha saheser sahil sahne
sair saka sakiz saksi salata salca salep salgam salincak salkim salon salvar saman samdan samimi
sampiyon sanatkar sandal saniye sans santral sapka saray sardunya sari sarki sarmasik sarnic sart
satis sato satranc sayac saydam sayfa saygi sayi sazlik sebze secenek seckin sedef sedir sefer
seffaf seftali sehir sehpa sehriye seker sekil sekreter selale selvi semaver sembol semer seminer
semsiye semt senaryo sene senfoni senlik sepet sera serbet serce sergi seri sert seruven servis
sessiz sevgili seviye seyahat seyirci seyrek sezgi sezon sicaklik sifat siginak sigorta sihirbaz
siir silgi silindir silkme silo simetri simge simit simsek sinav sincap sinemaci sini sinyal
siparis siper sirdas sirinlik sirk sirma sise sistem site siva sivi sivri siyah skor slayt slogan
smokin soba soda sofra sogan sogukluk sohbet sokak solen solist solo solucan somine somon somun
somya sonat sonbahar sonsuz sonuc sorf sort soru sosis sosyal soyadi soylesi soyut sozluk spiker
spor sprey stadyum staj standart stok strateji studyo subat sube sucuk sufle sulama sulu sumbul
sunger sunum super supurge surahi sure suru susam susleme susuzluk sutcu sutlac sutun suveter
suzgec suzme taban tabela tabiat tablo tabure tahil tahmin tahta takas takipci taklit takoz taksit
taktik takunya takvim talas talep talimat tambur tamirci tane tango tapu taraftar tarcin tarhana
tarihci tarla tarti tarz tasarim tasiyici taslak tasma tasra tatil tatli tava tavir tavla tavsan
tavuk tayt taze tazi tebessum tebrik tecrube tedarik tedbir tekerlek tekir teklif teknik tekstil
telas telefon telgraf telli telsiz telve tema temenni temizlik temmuz tempo temsil tencere teneke
tenha tenis tenor tente teori tepe tepki tepsi terazi terbiye tercih tereyagi terim terlik termos
tersane tertemiz terzi teselli tesisat teslim test tesvik tetik teyze tezgah tikac tilki tilsim
timsah tini tipi tirmanis tirtil titiz titresim tiyatro tohum toka tokmak tomar tombul tomurcuk
topac topluluk toprak toptanci topuz torba toren torna torpu torun tost trafik traktor tramvay
transfer tren tribun triko trompet tuccar tugla tugra tuhaf tuketim tulbent tulumba tumce tumsek
tunc tunel tunik turfanda turizmci turku turlu turnuva turp tursu turta turuncu tutar tutku tutum
tuval tuylu tuzluk ucak ucgen ucret ucurtma ucus ucuz ufak ufuk ugras ugur ulasim ulke umut
uniforma unite unlem unlu unutkan uretim urgan urperti urun uskumru uslup usta ustura usul uyanik
uyari uydu uyelik uygarlik uygulama uyku uysal uyum uzak uzay uzman uzum uzun vadi vagon vaha
vakit vakum valiz vals vanilya vapur vardiya varis varlik varsayim vasak vazife vazo veda vefa
vergi veri vestiyer vida video villa vinc viraj visne vitamin vites vitrin viyola vize vizilti
vizyon vokal voleybol volkan voltaj vurgu vurus yaban yagis yagli yagmur yaka yakinlik yaklasim
yakut yaldiz yali yama yanardag yanit yanki yansima yapay yapi yaprak yaratici yardimci yarisci
yasam yasemin yastik yatak yatirim yavas yavru yaya yaygin yayin yayla yazar yazi yazlik yazma
yedek yegen yelek yelken yelpaze yemek yemin yemlik yengec yeni yerel yerkure yerlesim yeryuzu
yesil yetenek yetkili yigin yilbasi yildiz yillik yiyecek yoga yogurt yokus yolcu yoldas yonca
yonetmen yontem yore yorgan yorunge yosun yuce yudum yufka yuklu yukselis yular yumak yumurta
yunus yurt yuruyus yuva yuzde yuzey yuzme yuzuk yuzyil zafer zahmet zaman zambak zamk zanaatci
zarafet zarf zarif zebra zeka zeki zemin zencefil zengin zevk zeytin zihin zikzak zimba zincir
zinde ziplama ziraat zirve ziyaret zorluk zumrut zurna
`
  .trim()
  .split(/\s+/)

/** Of all words in order, each followed by a line feed: tells whether a list is this one. */
export const WORDLIST_SHA256 = '7d89f7d7cc59c7262384a65ac68c0e9de2508f4c2e7332a6213f3691cc0cc689'
