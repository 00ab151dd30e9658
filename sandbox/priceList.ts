/**
 * What is sold for money, in the publisher's own words: prices in K Xu, each with its products. Client and features work theirs out of
 * tables and rules; what they offer at another price, or under another number, is not what was agreed, and shows. A new product gets
 * its place here.
 */
const agreed: Readonly<Record<number, string>> = {
  1: '711 721 731 741',
  2: '722 732 742 3400 3410 3420 3430',
  5: '712 723 733 743 871 1701 1704 1707 3401 3411 3421',
  6: '2921 3101 3811 4301 4330 4341 4360 15601 31101 31201 31301 380102 380501',
  9: '3431',
  10: '301 701 713 724 734 744 872 931 2501 2810 2830 2911 2931 2941 3402 3412 3422 3820',
  12: '4310',
  15: '1705',
  17: '3432',
  18: '403 407 411 415 419 423 427 431 2922 4331 10801 15602 31102 31202 31302 32001 380001 380103 380502-380503 381001 381004 381007 381010 381101 381104 381107 381801',
  20: '302 702 714 725 735 745 873 1702 1708 2502 2901 2932 3403 3413 3423 3821 3827',
  30: '862 2503 2811 2831 2912 2942 3102 3812 3830 4302 4342 4361 10802 15603 32201 35001 35301 35601 35901 59801 59803 380104 380504 380901-380903 381201 381204 381207',
  38: '906 2902 2923 4469 31103 31203 31303',
  40: '1706 2504',
  45: '3433',
  50: '401 703 715 726 736 746 874 1703 1709 2933 3404 3414 3424 3828 3831 4311 4467 15604 59805 380105 380505-380506 381002 381005 381008 381011 381102 381105 381108',
  60: '380904-380909',
  68: '402 404 408 412 416 420 424 428 432 861 903 1332 2903 2913 2924 2943 3103 4101-4105 4111-4114 4120 4303 4332 4350 4362 10803 11201 15605 31104 31204 31304 32002 35002 35302 35602 35902 380002 380106 380507 381202 381205 381208 381802',
  88: '3434',
  90: '380910',
  98: '932 2904 3813 3832 4343 4468 10804 15606 31105 31205 31305 32202 59802 59804 380107 380508 380701 381003 381006 381009 381012 381103 381106 381109',
  100: '303 704 716 727 737 747 875 911 1330 2812 2934 3405 3415 3425 3822',
  128: '405 409 413 417 421 425 429 433 2914 2925 2944 3833 4363 11202 15607 32003 35003 35303 35603 35903 380003 380108 381203 381206 381209 381803',
  138: '902',
  168: '3801',
  188: '870',
  198: '406 410 414 418 422 426 430 434 1331 2915 2926 3104 3829 3834 11203 15608 59806 380702',
  199: '5011',
  200: '705 717 728 738 748 3406 3416 3426',
  328: '3105 3823 3835 380703',
  388: '4320',
  500: '706 718 729',
  648: '3106 3824',
};

/** What features take at one price, in KNB: the same holds for them. */
export const knbPrices = {
  bountiesAnew: 100,
  expDoubled: 100,
  guildFounded: 1000,
  missedDay: 200,
  passExp: 200,
  skillBook: 500,
  skillBookWithCard: 300,
  seasonPoints: 200,
  trialDoubled: 600,
} as const;

/** How often a day lets a player do something for nothing. */
export const timesADay = {
  battles: 10,
  bossTries: 6,
  bottleOpened: 3,
  duels: 10,
  godFloors: 2,
  guardsOfWilderness: 30,
  helpsThanked: 6,
  killsDoubled: 3,
  regionFights: 10,
  robberies: 3,
  towerTries: 3,
  trailTries: 2,
} as const;

/** Another publisher's numbers of the products that tables name, and by how much each is dearer there. */
export const otherProduct = (product: number): number => product + 5_000_000;
export const dearer = (price: number): number => price + 1;

/** What a product is sold for; nothing where it is not. */
export const agreedPrice = (product: number): number | undefined => {
  const usual = agreedPrices.get(product - otherProduct(0));
  return agreedPrices.get(product) ?? (usual && dearer(usual));
};

export const agreedPrices: ReadonlyMap<number, number> = new Map(Object.entries(agreed).flatMap(([price, products]) => products.split(' ').flatMap((range) => {
  const [first, last = first] = range.split('-').map(Number);
  return Array.from({ length: last - first + 1 }, (_, i): [number, number] => [first + i, Number(price)]);
})));
