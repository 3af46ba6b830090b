// Logos of other services.
import {
  faArtstation,
  faBehance,
  faBitbucket,
  faDiscord,
  faDribbble,
  faFacebook,
  faFigma,
  faGithub,
  faGitlab,
  faInstagram,
  faInvision,
  faLinkedin,
  faMedium,
  faSketch,
  faSkype,
  faSlack,
  faStackOverflow,
  faTelegram,
  faUpwork,
  faViber,
  faWhatsapp,
  type IconDefinition,
} from "@fortawesome/free-brands-svg-icons";
import type { SVGProps } from "react";
import { svgIcon } from "./svgIcon.tsx";

/**
 * Reads width, height and path from the Font Awesome tuple and skips the ligatures and the code
 * point between them. The view box takes the icon's own dimensions, so a wide or tall drawing is
 * fitted into the 1em square without distortion. String() narrows the path, whose type also allows
 * an array. If `look` is omitted, svgIcon falls back to an empty object.
 */
const mark = ({ icon: [width, height, , , path] }: IconDefinition, look?: SVGProps<SVGSVGElement>) =>
  svgIcon([width, height], <path d={String(path)} />, look);
/**
 * Sets the font size that 1em refers to, so contacts are 20 pixels in text of every size. Props of
 * the rendered icon are applied later and can change this.
 */
const contactMark = (icon: IconDefinition) => mark(icon, { fontSize: 20 });

// Contacts.
export const DiscordIcon = /* @__PURE__ */ contactMark(faDiscord);
/**
 * Each call is marked as pure, so that a bundler can remove the icons that nothing imports.
 */
export const FacebookIcon = /* @__PURE__ */ contactMark(faFacebook);
export const InstagramIcon = /* @__PURE__ */ contactMark(faInstagram);
export const LinkedInIcon = /* @__PURE__ */ contactMark(faLinkedin);
export const SkypeIcon = /* @__PURE__ */ contactMark(faSkype);
export const SlackIcon = /* @__PURE__ */ contactMark(faSlack);
export const TelegramIcon = /* @__PURE__ */ contactMark(faTelegram);
export const ViberIcon = /* @__PURE__ */ contactMark(faViber);
export const WhatsAppIcon = /* @__PURE__ */ contactMark(faWhatsapp);

// Portfolio platforms.
export const AdobeIcon = /* @__PURE__ */ svgIcon(24, <path d="M9.3 3.5H2v17zM14.7 3.5H22v17zM12 9.6l4.6 10.9h-3l-1.4-3.5H8.8z" />);
/**
 * Created without a font size, so these follow the text around them.
 */
export const ArtStationIcon = /* @__PURE__ */ mark(faArtstation);
export const BehanceIcon = /* @__PURE__ */ mark(faBehance);
export const BitbucketIcon = /* @__PURE__ */ mark(faBitbucket);
export const DribbbleIcon = /* @__PURE__ */ mark(faDribbble);
export const FigmaIcon = /* @__PURE__ */ mark(faFigma);
/**
 * Uses svgIcon directly with coordinates from 0 to 24. The dot has its centre at 17.2, above the
 * stem between 15.5 and 19.
 */
export const FiverrIcon = /* @__PURE__ */ svgIcon(
  24,
  <>
    <path d="M6 21v-9H3.5V9H6V7.9C6 5 7.8 3.3 10.8 3.3h2v3h-1.5C10 6.3 9.5 6.9 9.5 8v1H19v12h-3.5v-9h-6v9z" />
    <circle cx="17.2" cy="5.2" r="2" />
  </>,
);
/**
 * The path consists of five closed triangles that are filled together, with the gaps left
 * transparent.
 */
export const FreelancerIcon = /* @__PURE__ */ svgIcon(
  24,
  <path d="m14 5.5 1.8 2.9L23 4zM13 5.5 8.2 19.6l6.9-10.4zM12 5.5 7.6 8l-.8 10.2zM6.3 8.3 1 5.5l2.2 3.2zM6 9.4l-2.3.3 2 2.6z" />,
);
export const GitHubIcon = /* @__PURE__ */ mark(faGithub);
export const GitLabIcon = /* @__PURE__ */ mark(faGitlab);
export const InVisionIcon = /* @__PURE__ */ mark(faInvision);
export const MediumIcon = /* @__PURE__ */ mark(faMedium);
export const SketchIcon = /* @__PURE__ */ mark(faSketch);
export const StackOverflowIcon = /* @__PURE__ */ mark(faStackOverflow);
export const UpworkIcon = /* @__PURE__ */ mark(faUpwork);
