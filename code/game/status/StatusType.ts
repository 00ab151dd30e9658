/** The statuses that rules ask for. The others only show: their rows stand in the table `buff`. */
export const StatusType = {
  /** Carried by another: the mount stays as it is. */
  carried: 6,
  /** The value names the mount's look. */
  mounted: 7,
  /** May be attacked. */
  pk: 12,
  /** Turned into another figure, with its skills. */
  madeOver: 14,
  /** Lies dead, whatever it is asked to do. */
  fallen: 19,
  /** What monsters show that carry a buff. */
  buffedMonster: 50,
  /** The comfort that the trial of a privilege card lends. */
  cardTrial: 59,
  /** The value is the VIP level. */
  vip: 151,
  /** Dead until it is revived. */
  dead: 201,
  /** May not speak; he himself sees what he says. */
  muted: 401,
  /** Raises maximum life by its parameter, in 1/10000. */
  moreLife: 555,
  inFight: 10009,
  casting: 10012,
  heldInCast: 10013,
  /** New players move faster for a while. */
  newcomerSpeed: 69899999,
} as const;
