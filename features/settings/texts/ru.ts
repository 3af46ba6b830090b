/**
 * Holds the Russian texts under the same keys as the English ones. Placeholders are inserted as
 * they are, so the sentences are built around uninflected values: the company's name follows the
 * noun for "company", which carries the case, the new owner's name is the subject of its sentence,
 * and the status and both account times or values follow a colon. Keep this when rewording, or
 * inserted names will have the wrong ending. The transfer warning separates paragraphs with break
 * tags inside the string, which would be visible if it were output as plain text.
 */
export default {
  components: {
    form: {
      validation: {
        companyName: { required: "Введите название компании", max: "Название компании не может быть длиннее 190 символов" },
        ownerIsRequired: "Выберите владельца",
        roleIsRequired: "Выберите роль",
      },
      fieldLabel: {
        name: "Название компании",
        owner: "Владелец",
        role: "Роль",
        language: "Язык",
        defaultRole: "Роль по умолчанию",
        country: "Страна",
      },
      buttonLabel: { save: "Сохранить", change: "Изменить" },
      informText: {
        warningMsg:
          "Вы в одном шаге от передачи компании {{companyName}} в системе Vorkan другому сотруднику!<br/><br/>После этого отменить передачу будет невозможно!<br/><br/>{{newOwnerName}} получит роль владельца и полные права на компанию {{companyName}} в системе Vorkan.<br/><br/>Ниже вы можете выбрать новую роль для себя.<br/><br/>Важно: вы можете потерять часть нынешних прав и доступов!",
      },
      tooltip: { selectNewOwner: "Выберите нового владельца" },
    },
    SMTPPOP3Form: {
      button: { save: "Сохранить", cancel: "Отмена" },
      inputLabel: {
        email: "Электронная почта",
        password: "Пароль",
        smtpDomain: "Домен SMTP",
        smtpPort: "Порт SMTP",
        pop3Domain: "Домен POP3",
        pop3Port: "Порт POP3",
      },
      validation: {
        smptDomRequired: "Введите домен SMTP",
        pop3DomRequired: "Введите домен POP3",
        emailRequired: "Введите электронную почту",
        password: { required: "Введите пароль" },
        pop3PortRequired: "Введите порт POP3",
        pop3PortMatchMessage: "Порт POP3 должен быть числом",
        smptPortRequired: "Введите порт SMTP",
        smptPortMatchMessage: "Порт SMTP должен быть числом",
      },
    },
    calendarAccountList: {
      title: "Аккаунты календарей",
      status: "Статус: {{status}}",
      create: "Создано: {{create}}",
      update: "Обновлено: {{update}}",
    },
    emailsAccountsList: {
      title: "Почтовые аккаунты",
      status: "Статус: {{status}}",
      create: "Создано: {{create}}",
      update: "Обновлено: {{update}}",
    },
    SMTPPOP3Dialog: { title: "Добавить почтовый ящик", infoText: "Введите данные, которые предоставил почтовый сервис" },
    pagesList: { menuItem: { email: "Электронная почта", calendar: "Календарь" } },
    childrenBlock: {
      alert: "В этом разделе нет настроек",
      selectOne: "Чтобы настроить этот раздел, выберите один из пунктов ниже",
    },
    settingsInfoPage: { searchNotFound: "Выберите раздел в списке, чтобы изменить его настройки" },
    settingsTree: { searchNotFound: "Ничего не найдено" },
  },
  pages: {
    edit: { buttons: { backToSettings: "Назад к настройкам" } },
    calendar: { button: { addGoogleAcc: "Добавить аккаунт Google" } },
    emails: { button: { addGoogleAcc: "Добавить аккаунт Google" } },
    roles: { title: "Роли" },
    info: {
      tooltip: { editSettings: "Редактировать настройки" },
      title: "Настройки",
      tab: { label: { main: "Основные", owner: "Владелец" } },
      textField: { placeholder: { search: "Поиск" } },
    },
  },
  modals: { delete: { title: "Удалить аккаунт?", subtitle: "Аккаунт будет отключен от компании" } },
  module: {
    notification: {
      update: { title: "Настройки", message: "Настройки обновлены" },
      validation: { title: "Проверьте введенные данные" },
    },
    title: "Настройки",
    menuDrawer: { title: { menu: "Меню" } },
  },
  navMenu: { settings: "Настройки" },
  helmet: "Настройки",
  rolesBlock: {
    title: "Настройки",
    primary: {
      settings: {
        notifications: { write: "Настройки: уведомления" },
        modules: { write: "Настройки: разделы" },
        main: { write: "Настройки: основные настройки системы" },
      },
    },
    secondary: {
      settings: {
        notifications: { write: "Возможность просматривать и изменять настройки уведомлений на странице «Настройки»." },
        modules: { write: "Возможность просматривать и изменять настройки разделов на странице «Настройки»." },
        main: { write: "Возможность просматривать и изменять основные настройки на странице «Настройки»." },
      },
    },
  },
};
