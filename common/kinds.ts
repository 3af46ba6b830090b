// Kinds that records of several features hold. The client offers them in the order given here.

export const contactTypes = [
  "other",
  "phone",
  "email",
  "telegram",
  "facebook",
  "instagram",
  "viber",
  "linkedin",
  "skype",
  "slack",
  "whatsapp",
  "discord",
] as const;
export type ContactType = (typeof contactTypes)[number];

/** Where a portfolio link leads. */
export const portfolioPlatforms = [
  "other",
  "gitHub",
  "gitLab",
  "bitbucket",
  "figma",
  "dribbble",
  "behance",
  "linkedIn",
  "sketch",
  "adobe",
  "inVision",
  "artStation",
  "upwork",
  "fiverr",
  "freelancer",
  "stackOverflow",
  "medium",
] as const;
export type PortfolioPlatform = (typeof portfolioPlatforms)[number];

/** Colours of tags, statuses and badges. A record without one holds "no_color". */
export const paletteColors = [
  "gray",
  "amber",
  "orange",
  "lime",
  "sky",
  "purple",
  "fuchsia",
  "rose",
  "emerald",
  "indigo",
  "yellow",
  "teal",
  "red",
  "blue",
  "green",
] as const;
export type PaletteColor = (typeof paletteColors)[number];

/** Who is meant, by the ids of people or of what they belong to: those asked in a survey, the readers of a post. */
export const respondentTypes = ["allUsers", "users", "candidates", "groups", "departments", "positions", "levels"] as const;
export type RespondentType = (typeof respondentTypes)[number];

/** How a survey draws the steps of a scale. */
export const scaleTypes = ["mood", "iconic", "choice", "rating", "slider", "custom"] as const;
export type ScaleType = (typeof scaleTypes)[number];

/** How a step finds the people who decide on it. */
export const responsibleKinds = ["particular", "departmentHead", "groupHead", "supervisor"] as const;
export type ResponsibleKind = (typeof responsibleKinds)[number];
