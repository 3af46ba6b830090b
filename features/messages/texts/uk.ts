/*
 * Holds the Ukrainian wording of the messages feature in the key tree that en.ts and ru.ts share.
 * The block of permissions is built first, and the default export then includes it beside the
 * texts of pages, dialogs, notices and request results. Lookups go by path, so the order of
 * entries does not matter but their nesting does: the mailbox texts have to remain under
 * `components.settings.accounts`, where MessagesAccountsSettings.tsx looks for them. Placeholders
 * keep their exact spelling, as i18next could not fill {{files}} under a translated name.
 */
import { permissionsTexts } from "#core/texts/permissionsTexts.ts";

/**
 * The keys combine two audiences, `users` and `candidates`, with two actions, `read` and `write`.
 * The short names call the latter "надсилання", though `write` also covers creating chats, as the
 * descriptions say. Within a pair the name and the description are told apart only by position, so
 * their order must be kept. The preposition depends on the sound that follows, "зі
 * співробітниками" but "з кандидатами", so a replaced noun may need another one.
 */
const rolesBlock = permissionsTexts<"messages">("Повідомлення", {
  "messages.module.users.read": [
    "Повідомлення: перегляд листування зі співробітниками",
    "Перегляд повідомлень від співробітників на сторінці «Повідомлення»",
  ],
  "messages.module.candidates.read": [
    "Повідомлення: перегляд листування з кандидатами",
    "Перегляд повідомлень від кандидатів на сторінці «Повідомлення»",
  ],
  "messages.module.users.write": [
    "Повідомлення: надсилання співробітникам",
    "Можливість створювати чати й надсилати повідомлення співробітникам",
  ],
  "messages.module.candidates.write": [
    "Повідомлення: надсилання кандидатам",
    "Можливість створювати чати й надсилати повідомлення кандидатам",
  ],
});

/**
 * Results use impersonal forms in -но, such as "створено" and "надіслано", which do not change
 * with gender or number. So "«{{message}}» видалено" fits whatever is inserted. The object of such
 * a form stands in the accusative, hence "Поштову скриньку … видалено" in `noAccount`; a
 * nominative would be a mistake there. "символів" suits limits such as 190 or 5000, whereas 192
 * would need "символи" and 191 "символ". This matters for {{max}}, which is filled at run time,
 * while the 190 of the subject is fixed in the text.
 */
export default {
  navMenu: { messages: "Повідомлення" },
  helmet: "Повідомлення",
  settings: { tab: { messages: "Повідомлення", accounts: "Акаунти" } },
  pages: {
    list: {
      pageTitle: { messages: "Повідомлення" },
      tooltip: { reloadList: "Оновити сторінку повідомлень", createChat: "Створити чат" },
      goBackButtonTitle: "Назад до чату",
    },
  },
  components: {
    chatList: {
      textField: { placeholder: { search: "Пошук" } },
      infoText: { noChats: "Немає чатів" },
      buttons: { createNew: "Створити", loadMore: "Показати ще" },
      tabs: { label: { users: "Співробітники", candidates: "Кандидати", other: "Інші" } },
    },
    chatListItem: { tooltip: { archived: "Цей чат в архіві" }, default: { title: "Без імені" } },
    actionMenu: { title: { archive: "Архівувати", active: "Активувати", delete: "Видалити" } },
    messagesChat: {
      informText: {
        noAccount: "Поштову скриньку цього чату видалено.",
        description: "Можна лише переглядати історію чату. Щоб знову писати тут, підключіть ту саму скриньку.",
        deleted: "Цей чат видалено",
        unsent: "Ваше ненадіслане повідомлення:",
        selectChat: "Виберіть чат",
        missingFiles: "Цих файлів немає, бо сховище компанії було заповнене: {{files}}",
        diffEmail: "Пошта в цьому чаті не збігається з поточною поштою кандидата. Можливо, вона застаріла.",
      },
      buttons: { viewRaw: "Переглянути оригінал", viewContacts: "Показати контакти" },
      infoIcon: { from: "Від", to: "Кому", subject: "Тема", createdAt: "Коли", id: "ID" },
      status: { pending: "Надсилається", success: "Надіслано", error: "Це повідомлення не надіслано" },
    },
    messagesForm: {
      validation: { message: { required: "Напишіть повідомлення", max: "Повідомлення не може бути довшим за {{max}} символів" } },
      tooltip: { close: "Закрити", attach: "Прикріпити файл", remove: "Прибрати {{name}}" },
      dropFiles: "Перетягніть файли сюди",
      text: "Повідомлення",
      button: { write: "Написати лист", send: "Надіслати повідомлення" },
    },
    singleSelectField: {
      account: { label: "Акаунт", dialogTitle: "Акаунт", placeholder: "Виберіть акаунт" },
      noEmail: "У цього кандидата немає електронної пошти. Додайте її, щоб створити чат.",
    },
    listInfoBox: { title: "Повідомлення", iconTooltip: { label: "Повідомлення" } },
    settings: {
      accounts: {
        button: { addGoogleAcc: "Додати акаунт Google", delete: "Видалити акаунт Google" },
        status: { title: "Статус:", authorized: "Підключено" },
        infoPlug: { noData: "Акаунтів ще немає" },
        confirm: {
          recommendations: {
            title: "Рекомендації",
            message:
              "Щоб застосунок працював правильно, під час підключення надайте доступ до свого акаунта, поставивши спеціальну позначку",
            button: { caption: "Додати акаунт Google" },
          },
          delete: { title: "Підтвердьте видалення", message: "Справді прибрати акаунт зі списку підключених?" },
        },
      },
    },
  },
  modals: {
    viewRaw: { title: "Переглянути оригінал", frame: "Перегляд листа" },
    addChat: {
      command: "Створити чат",
      noEmail: "У цього кандидата немає електронної пошти. Додайте її, щоб створити чат",
      validation: {
        candidate: { required: "Виберіть кандидата" },
        account: { required: "Виберіть акаунт" },
        subject: { required: "Введіть тему", max: "Тема не може бути довшою за 190 символів" },
        user: { required: "Виберіть співробітника" },
      },
      inputTextField: { subject: { label: "Тема" } },
      title: "Створити чат",
      buttons: { cancel: "Скасувати", confirm: "Підтвердити", submit: "Надіслати" },
    },
  },
  notices: {
    title: "Повідомлення",
    income: {
      title: "Нове повідомлення в чаті",
      wish: "Нове повідомлення в чаті",
      about: "Отримувати сповіщення про нові повідомлення в чатах",
      on: { title: "Повідомлення", message: "У вас нове повідомлення від {{subject}}" },
    },
    failed: {
      title: "Лист не надіслано",
      wish: "Ваш лист не надіслано",
      about: "Отримувати сповіщення, коли написаний вами лист не вдалося надіслати",
      on: { title: "Повідомлення", message: "Ваш лист на адресу {{to}} не надіслано" },
    },
  },
  module: {
    notification: {
      create: { title: "Надсилається", message: "Лист на адресу {{message}} надсилається" },
      createChat: { title: "Створено", message: "Чат створено" },
      updateChat: { title: "Оновлено", message: "Чат оновлено" },
      deleteChat: { title: "Видалено", message: "Чат «{{message}}» видалено" },
      delete: { message: "«{{message}}» видалено" },
    },
  },
  rolesBlock,
};
