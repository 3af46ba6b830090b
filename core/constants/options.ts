/*
 * Pairs ids from the shared lists with English labels to build option objects. The id lists decide
 * which options exist and in what order, while the label records only supply the text. Each record
 * is typed by its union of ids, so an id added to a union does not compile until it has a label
 * here.
 */
import {
  contactTypes,
  paletteColors,
  portfolioPlatforms,
  type ContactType,
  type PaletteColor,
  type PortfolioPlatform,
} from "#common/kinds.ts";

type Option<Id extends string> = { id: Id; label: string };
/**
 * The ids `["phone", "email"]` give the phone option and then the email option, however the labels
 * are ordered.
 */
const toOptions = <Id extends string>(ids: readonly Id[], labels: Record<Id, string>): Option<Id>[] =>
  ids.map((id) => ({ id, label: labels[id] }));

export const contactTypeOptions = toOptions<ContactType>(contactTypes, {
  other: "Other",
  phone: "Phone",
  email: "Email",
  telegram: "Telegram",
  facebook: "Facebook",
  instagram: "Instagram",
  viber: "Viber",
  linkedin: "Linkedin",
  skype: "Skype",
  slack: "Slack",
  whatsapp: "WhatsApp",
  discord: "Discord",
});

export const portfolioLinkTypes = toOptions<PortfolioPlatform>(portfolioPlatforms, {
  other: "Other",
  gitHub: "GitHub",
  gitLab: "GitLab",
  bitbucket: "Bitbucket",
  figma: "Figma",
  dribbble: "Dribbble",
  behance: "Behance",
  linkedIn: "Linkedin",
  sketch: "Sketch",
  adobe: "Adobe",
  inVision: "InVision",
  artStation: "ArtStation",
  upwork: "Upwork",
  fiverr: "Fiverr",
  freelancer: "Freelancer",
  stackOverflow: "StackOverflow",
  medium: "Medium",
});

/**
 * `no_color` is added to the palette's names here and comes first in the options below. A label
 * can differ from its id: `red` is shown as "Danger".
 */
export const colorLabels: Record<"no_color" | PaletteColor, string> = {
  no_color: "No color",
  gray: "Space Gray",
  amber: "Amber",
  orange: "Orange",
  lime: "Limy",
  sky: "Sky blue",
  purple: "Purple",
  fuchsia: "Fuchsia",
  rose: "Rose",
  emerald: "Emerald",
  indigo: "Indigo",
  yellow: "Yellow",
  teal: "Teal",
  red: "Danger",
  blue: "Blue",
  green: "Green",
};
type ColorName = keyof typeof colorLabels;

/** Options for a record's colour, by value. */
export const paletteColorOptions = Object.fromEntries(
  (["no_color", ...paletteColors] as const).map((id) => [id, { name: id, id, label: colorLabels[id] }]),
) as Record<ColorName, Option<ColorName> & { name: ColorName }>;
