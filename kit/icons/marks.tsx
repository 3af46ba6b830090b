import {
  faDiscord,
  faFacebook,
  faInstagram,
  faLinkedin,
  faSkype,
  faSlack,
  faTelegram,
  faViber,
  faWhatsapp,
  type IconDefinition,
} from "@fortawesome/free-brands-svg-icons";
import type { SVGProps } from "react";

/** The mark of another company's service, as large as the text and in its colour, like every icon. */
const mark = ({ icon: [width, height, , , path] }: IconDefinition) =>
  function Mark(props: SVGProps<SVGSVGElement>) {
    return (
      <svg aria-hidden width="1em" height="1em" fill="currentColor" viewBox={`0 0 ${width} ${height}`} {...props}>
        <path d={String(path)} />
      </svg>
    );
  };

export const DiscordIcon = /* @__PURE__ */ mark(faDiscord);
export const FacebookIcon = /* @__PURE__ */ mark(faFacebook);
export const InstagramIcon = /* @__PURE__ */ mark(faInstagram);
export const LinkedInIcon = /* @__PURE__ */ mark(faLinkedin);
export const SkypeIcon = /* @__PURE__ */ mark(faSkype);
export const SlackIcon = /* @__PURE__ */ mark(faSlack);
export const TelegramIcon = /* @__PURE__ */ mark(faTelegram);
export const ViberIcon = /* @__PURE__ */ mark(faViber);
export const WhatsAppIcon = /* @__PURE__ */ mark(faWhatsapp);
