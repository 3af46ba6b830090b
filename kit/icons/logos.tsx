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
 * The tuple of a Font Awesome icon holds width, height, ligatures, code point and path; the third
 * and fourth are skipped. Width and height become the view box, so a logo that is not square keeps
 * its proportions within the square of 1em. The path is typed as a string or an array of strings,
 * hence the conversion.
 */
const logo = ({ icon: [width, height, , , path] }: IconDefinition, svgProps?: SVGProps<SVGSVGElement>) =>
  svgIcon([width, height], <path d={String(path)} />, svgProps);
/**
 * The icon is 1em wide and high, so this font size makes it 20 pixels regardless of the
 * surrounding text. A `size` or `fontSize` given to the icon still takes precedence.
 */
const contactLogo = (icon: IconDefinition) => logo(icon, { fontSize: 20 });

// Contacts.
export const DiscordIcon = /* @__PURE__ */ contactLogo(faDiscord);
/**
 * The annotation lets bundlers drop unused icons. Without it, a call at the top level counts as a
 * possible side effect and is kept.
 */
export const FacebookIcon = /* @__PURE__ */ contactLogo(faFacebook);
export const InstagramIcon = /* @__PURE__ */ contactLogo(faInstagram);
export const LinkedInIcon = /* @__PURE__ */ contactLogo(faLinkedin);
export const SkypeIcon = /* @__PURE__ */ contactLogo(faSkype);
export const SlackIcon = /* @__PURE__ */ contactLogo(faSlack);
export const TelegramIcon = /* @__PURE__ */ contactLogo(faTelegram);
export const ViberIcon = /* @__PURE__ */ contactLogo(faViber);
export const WhatsAppIcon = /* @__PURE__ */ contactLogo(faWhatsapp);

// Portfolio platforms.
export const AdobeIcon = /* @__PURE__ */ svgIcon(24, <path d="M9.3 3.5H2v17zM14.7 3.5H22v17zM12 9.6l4.6 10.9h-3l-1.4-3.5H8.8z" />);
/**
 * Unlike the contacts, these get no font size and thus scale with the surrounding text.
 */
export const ArtStationIcon = /* @__PURE__ */ logo(faArtstation);
export const BehanceIcon = /* @__PURE__ */ logo(faBehance);
export const BitbucketIcon = /* @__PURE__ */ logo(faBitbucket);
export const DribbbleIcon = /* @__PURE__ */ logo(faDribbble);
export const FigmaIcon = /* @__PURE__ */ logo(faFigma);
/**
 * Drawn directly in a view box of 24 by 24. The circle is centred above the right stem, which
 * spans 15.5 to 19 horizontally.
 */
export const FiverrIcon = /* @__PURE__ */ svgIcon(
  24,
  <>
    <path d="M6 21v-9H3.5V9H6V7.9C6 5 7.8 3.3 10.8 3.3h2v3h-1.5C10 6.3 9.5 6.9 9.5 8v1H19v12h-3.5v-9h-6v9z" />
    <circle cx="17.2" cy="5.2" r="2" />
  </>,
);
/**
 * Five separate triangles in one path; the background shows through the gaps between them.
 */
export const FreelancerIcon = /* @__PURE__ */ svgIcon(
  24,
  <path d="m14 5.5 1.8 2.9L23 4zM13 5.5 8.2 19.6l6.9-10.4zM12 5.5 7.6 8l-.8 10.2zM6.3 8.3 1 5.5l2.2 3.2zM6 9.4l-2.3.3 2 2.6z" />,
);
export const GitHubIcon = /* @__PURE__ */ logo(faGithub);
export const GitLabIcon = /* @__PURE__ */ logo(faGitlab);
export const InVisionIcon = /* @__PURE__ */ logo(faInvision);
export const MediumIcon = /* @__PURE__ */ logo(faMedium);
export const SketchIcon = /* @__PURE__ */ logo(faSketch);
export const StackOverflowIcon = /* @__PURE__ */ logo(faStackOverflow);
export const UpworkIcon = /* @__PURE__ */ logo(faUpwork);
