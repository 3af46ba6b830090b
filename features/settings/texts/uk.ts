/**
 * Holds the Ukrainian texts under the same keys as the English and Russian ones. The section's
 * title is written out separately for the page, the module, the menu, the helmet, the roles block
 * and the update notification, so renaming the section means changing six values. The permission
 * descriptions also quote it as the page name, and other texts use it in inflected forms, such as
 * the link back to the settings, which a search for the title does not find. The button for adding
 * a Google account likewise exists twice, for calendars and for emails, and both copies must be
 * changed together to stay alike.
 */
export default {
  components: {
    form: {
      validation: {
        companyName: { required: "Введіть назву компанії", max: "Назва компанії не може бути довшою за 190 символів" },
        ownerIsRequired: "Виберіть власника",
        roleIsRequired: "Виберіть роль",
      },
      fieldLabel: {
        name: "Назва компанії",
        owner: "Власник",
        role: "Роль",
        language: "Мова",
        defaultRole: "Роль за замовчуванням",
        country: "Країна",
      },
      buttonLabel: { save: "Зберегти", change: "Змінити" },
      informText: {
        warningMsg:
          "Ви за крок до того, щоб передати компанію {{companyName}} у системі Vorkan іншому співробітнику!<br/><br/>Після цього скасувати передачу буде неможливо!<br/><br/>{{newOwnerName}} отримає роль власника й повні права на компанію {{companyName}} у системі Vorkan.<br/><br/>Нижче ви можете вибрати нову роль для себе.<br/><br/>Важливо: ви можете втратити частину теперішніх прав і доступів!",
      },
      tooltip: { selectNewOwner: "Виберіть нового власника" },
    },
    SMTPPOP3Form: {
      button: { save: "Зберегти", cancel: "Скасувати" },
      inputLabel: {
        email: "Електронна пошта",
        password: "Пароль",
        smtpDomain: "Домен SMTP",
        smtpPort: "Порт SMTP",
        pop3Domain: "Домен POP3",
        pop3Port: "Порт POP3",
      },
      validation: {
        smptDomRequired: "Введіть домен SMTP",
        pop3DomRequired: "Введіть домен POP3",
        emailRequired: "Введіть електронну пошту",
        password: { required: "Введіть пароль" },
        pop3PortRequired: "Введіть порт POP3",
        pop3PortMatchMessage: "Порт POP3 має бути числом",
        smptPortRequired: "Введіть порт SMTP",
        smptPortMatchMessage: "Порт SMTP має бути числом",
      },
    },
    calendarAccountList: {
      title: "Акаунти календарів",
      status: "Статус: {{status}}",
      create: "Створено: {{create}}",
      update: "Оновлено: {{update}}",
    },
    emailsAccountsList: {
      title: "Поштові акаунти",
      status: "Статус: {{status}}",
      create: "Створено: {{create}}",
      update: "Оновлено: {{update}}",
    },
    SMTPPOP3Dialog: { title: "Додати поштову скриньку", infoText: "Введіть дані, які надав поштовий сервіс" },
    pagesList: { menuItem: { email: "Електронна пошта", calendar: "Календар" } },
    childrenBlock: {
      alert: "У цьому розділі немає налаштувань",
      selectOne: "Щоб налаштувати цей розділ, виберіть один із пунктів нижче",
    },
    settingsInfoPage: { searchNotFound: "Виберіть розділ у списку, щоб змінити його налаштування" },
    settingsTree: { searchNotFound: "Нічого не знайдено" },
  },
  pages: {
    edit: { buttons: { backToSettings: "Назад до налаштувань" } },
    calendar: { button: { addGoogleAcc: "Додати акаунт Google" } },
    emails: { button: { addGoogleAcc: "Додати акаунт Google" } },
    roles: { title: "Ролі" },
    info: {
      tooltip: { editSettings: "Редагувати налаштування" },
      title: "Налаштування",
      tab: { label: { main: "Основні", owner: "Власник" } },
      textField: { placeholder: { search: "Пошук" } },
    },
  },
  modals: { delete: { title: "Видалити акаунт?", subtitle: "Акаунт буде від’єднано від компанії" } },
  module: {
    notification: {
      update: { title: "Налаштування", message: "Налаштування оновлено" },
      validation: { title: "Перевірте введені дані" },
    },
    title: "Налаштування",
    menuDrawer: { title: { menu: "Меню" } },
  },
  navMenu: { settings: "Налаштування" },
  helmet: "Налаштування",
  rolesBlock: {
    title: "Налаштування",
    primary: {
      settings: {
        notifications: { write: "Налаштування: сповіщення" },
        modules: { write: "Налаштування: розділи" },
        main: { write: "Налаштування: основні налаштування системи" },
      },
    },
    secondary: {
      settings: {
        notifications: { write: "Можливість переглядати й змінювати налаштування сповіщень на сторінці «Налаштування»." },
        modules: { write: "Можливість переглядати й змінювати налаштування розділів на сторінці «Налаштування»." },
        main: { write: "Можливість переглядати й змінювати основні налаштування на сторінці «Налаштування»." },
      },
    },
  },
};
