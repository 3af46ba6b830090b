import { LinkRegular } from "@fluentui/react-icons";
import type { PortfolioPlatform } from "#common/kinds.ts";
import type { IconComponent } from "#core/feature.ts";
import * as marks from "../icons/marks.tsx";

const icons: Record<Exclude<PortfolioPlatform, "other">, IconComponent> = {
  gitHub: marks.GitHubIcon,
  gitLab: marks.GitLabIcon,
  bitbucket: marks.BitbucketIcon,
  figma: marks.FigmaIcon,
  dribbble: marks.DribbbleIcon,
  behance: marks.BehanceIcon,
  linkedIn: marks.LinkedInIcon,
  sketch: marks.SketchIcon,
  adobe: marks.AdobeIcon,
  inVision: marks.InVisionIcon,
  artStation: marks.ArtStationIcon,
  upwork: marks.UpworkIcon,
  fiverr: marks.FiverrIcon,
  freelancer: marks.FreelancerIcon,
  stackOverflow: marks.StackOverflowIcon,
  medium: marks.MediumIcon,
};

/** Returns the logo of a portfolio platform. */
export const platformIcon = (platform?: string | null): IconComponent =>
  (icons as Record<string, IconComponent>)[platform ?? ""] ?? LinkRegular;
