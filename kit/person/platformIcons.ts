/*
 * Maps a portfolio platform to its logo, and to a plain link icon if the table has no entry, as
 * for "other" or null.
 */
import { LinkRegular } from "@fluentui/react-icons";
import type { PortfolioPlatform } from "#common/kinds.ts";
import type { IconComponent } from "#core/feature.ts";
import * as logos from "../icons/logos.tsx";

/**
 * The type demands a logo for each platform except "other", so one added to `PortfolioPlatform`
 * fails type checking until it has an entry here.
 */
const icons: Record<Exclude<PortfolioPlatform, "other">, IconComponent> = {
  gitHub: logos.GitHubIcon,
  gitLab: logos.GitLabIcon,
  bitbucket: logos.BitbucketIcon,
  figma: logos.FigmaIcon,
  dribbble: logos.DribbbleIcon,
  behance: logos.BehanceIcon,
  linkedIn: logos.LinkedInIcon,
  sketch: logos.SketchIcon,
  adobe: logos.AdobeIcon,
  inVision: logos.InVisionIcon,
  artStation: logos.ArtStationIcon,
  upwork: logos.UpworkIcon,
  fiverr: logos.FiverrIcon,
  freelancer: logos.FreelancerIcon,
  stackOverflow: logos.StackOverflowIcon,
  medium: logos.MediumIcon,
};

/** Returns the logo of a portfolio platform. */
export const platformIcon = (platform?: string | null): IconComponent =>
  (icons as Record<string, IconComponent>)[platform ?? ""] ?? LinkRegular;
