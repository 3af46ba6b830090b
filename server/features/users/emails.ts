/*
 * Writes the letters that invite people or bring them a new password, and puts them into the
 * outbox of the service. The texts are kept as templates in three languages, and the language of
 * the call picks one. Both exported functions assemble a translated text and pass it to `send`,
 * which translates the subject.
 */
import type { User } from "#common/records/user.ts";
import type { OpenCall } from "../../engine/call.ts";
import { translate, type Message } from "../../engine/messages/index.ts";
import { settingOf } from "../../engine/settings.ts";

/**
 * `{wish}` takes a whole sentence, either `from` or `fromUs`, that has been translated beforehand.
 * The week is merely stated here, so it must agree with the lifetime the link is given where it is
 * created.
 */
const invitation = {
  subject: { en: "Your invitation", ua: "Ваше запрошення", ru: "Ваше приглашение" },
  from: {
    en: "You are invited to join the team of {company}.",
    ua: "Запрошуємо вас до команди «{company}».",
    ru: "Приглашаем вас в команду «{company}».",
  },
  fromUs: { en: "You are invited to join our team.", ua: "Запрошуємо вас до нашої команди.", ru: "Приглашаем вас в нашу команду." },
  text: {
    en: "Hello!\n\n{wish} Open this link to sign up:\n{link}\n\nIt works once and for a week.",
    ua: "Вітаємо!\n\n{wish} Щоб зареєструватися, відкрийте це посилання:\n{link}\n\nВоно спрацює один раз протягом тижня.",
    ru: "Здравствуйте!\n\n{wish} Чтобы зарегистрироваться, откройте эту ссылку:\n{link}\n\nОна сработает один раз в течение недели.",
  },
};

const newPassword = {
  subject: { en: "Your new password", ua: "Ваш новий пароль", ru: "Ваш новый пароль" },
  greeting: {
    en: "Hello {name},\n\nyou have got a new password.",
    ua: "Вітаємо, {name}!\n\nВи отримали новий пароль.",
    ru: "Здравствуйте, {name}!\n\nВы получили новый пароль.",
  },
  password: {
    en: "It is {password}\nSign in here: {web}",
    ua: "Ось він: {password}\nУвійти можна тут: {web}",
    ru: "Вот он: {password}\nВойти можно здесь: {web}",
  },
  link: {
    en: "To set one of your own, open this link:\n{link}\n\nIt works once and for an hour.",
    ua: "Щоб задати власний, відкрийте це посилання:\n{link}\n\nВоно спрацює один раз протягом години.",
    ru: "Чтобы задать собственный, откройте эту ссылку:\n{link}\n\nОна сработает один раз в течение часа.",
  },
};

const send = ({ service, tenant, language }: OpenCall, to: string, subject: Message, text: string) =>
  service.outbox.send(tenant, { kind: "letter", to, subject: translate(language, subject), text });

export function sendInvitation(call: OpenCall, email: string, link: string): void {
  const { language, store } = call;
  const company = settingOf(store, "main.name");
  // Without a company name, the sentence that has no `{company}` is used, so the letter shows no
  // empty quotation marks.
  const wish = translate(language, company ? invitation.from : invitation.fromUs, { company });
  send(call, email, invitation.subject, translate(language, invitation.text, { wish, link }));
}

/** Sends a new password. A generated one can be read only in this email. */
export function sendPassword(call: OpenCall, { firstName: name, email }: User, { password = "", link = "" }): void {
  const { language, service, tenant } = call;
  // A password or link that was not passed is an empty string and is filtered out before joining,
  // which avoids stray blank lines. With just a link, the letter consists of the greeting and the
  // link paragraph.
  const parts = [
    translate(language, newPassword.greeting, { name }),
    password && translate(language, newPassword.password, { password, web: service.webUrl(tenant) }),
    link && translate(language, newPassword.link, { link }),
  ];
  send(call, email, newPassword.subject, parts.filter(Boolean).join("\n\n"));
}
