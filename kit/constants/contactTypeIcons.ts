/*
 * Maps contact types to icons, with general ones from Fluent and brand logos from the kit's own
 * set.
 */
import { CallRegular, ContactCardRegular, MailRegular } from "@fluentui/react-icons";
import type { ContactType } from "#common/kinds.ts";
import type { IconComponent } from "#core/feature.ts";
import {
  DiscordIcon,
  FacebookIcon,
  InstagramIcon,
  LinkedInIcon,
  SkypeIcon,
  SlackIcon,
  TelegramIcon,
  ViberIcon,
  WhatsAppIcon,
} from "../icons/logos.tsx";

/**
 * The `Record` type makes a missing or unknown key a compile error, so a new `ContactType` needs
 * an icon here.
 */
export const contactTypeIcons: Record<ContactType, IconComponent> = {
  other: ContactCardRegular,
  phone: CallRegular,
  email: MailRegular,
  telegram: TelegramIcon,
  facebook: FacebookIcon,
  instagram: InstagramIcon,
  viber: ViberIcon,
  linkedin: LinkedInIcon,
  skype: SkypeIcon,
  slack: SlackIcon,
  whatsapp: WhatsAppIcon,
  discord: DiscordIcon,
};
