/*
 * Holds the Ukrainian texts of the profile feature in the same structure as the English and
 * Russian ones. The path to a text does not depend on the language, so keys and placeholder names
 * have to agree in all three, while the wording and the position of a placeholder in its sentence
 * are free. The permission texts come from a module of their own and are exported as `rolesBlock`.
 */
import { rolesBlock } from "./uk/rights.ts";

/**
 * Results are reported in impersonal forms such as "створено" and "видалено", which do not change
 * with the gender of the noun or with the inserted value. The noun before the placeholder stands
 * in the accusative for that reason: "Інтеграцію X видалено". The placeholder itself moves freely:
 * `message` opens the English sentence but follows the noun here. The notification `update` has
 * only a message and `validation` only a title, whereas those about integrations have both, so
 * code that shows them cannot count on finding each part.
 */
export default {
  components: {
    mainToolsMenu: { menuItemLabel: { profile: "Профіль", exitApp: "Вийти" } },
    profileQuizSurveyTabPanel: {
      evaluatee: "Кого оцінити: {{name}}",
      columnTitle: { name: "Назва", created: "Призначено", assignedBy: "Хто призначив" },
      quizzesType: { responsible: "Тести, за які я відповідаю", myQuizzes: "Мої тести" },
      tooltip: { quiz: "Почати", survey: "Почати" },
    },
    profileFileTabPanel: { button: { selectFiles: "Додати файли" } },
    profileProcessTabPanel: {
      processType: { responsible: "Процеси, за які я відповідаю", myProcess: "Мої процеси" },
    },
    profileIntegrationTabPanel: {
      tenantId: "ID компанії",
      iconTooltip: {
        copyClientId: "Копіювати ID",
        copyToken: "Копіювати токен",
        disintegrate: "Відключити",
        update: "Оновити токен",
        createToken: "Створити токен",
      },
      tooltip: { tokenCopied: "Токен скопійовано", clientIdCopied: "ID компанії скопійовано" },
      confirm: {
        disintegrate: {
          title: "Відключення",
          message: "Відключити інтеграцію? Щоб відновити її, доведеться підключитися знову.",
          button: { caption: "Відключити", cancel: "Скасувати" },
        },
      },
    },
    profileInventoryTabPanel: { iconTooltip: { label: "Інвентар" } },
  },
  modals: {
    changePassword: {
      form: {
        inputLabel: { password: "Пароль", confirm: "Пароль ще раз" },
        validation: {
          password: { required: "Введіть пароль" },
          confirm: { required: "Введіть пароль ще раз", match: "Паролі не збігаються" },
        },
      },
    },
  },
  module: {
    notification: {
      update: { message: "Дані профілю оновлено" },
      createIntegration: { title: "Створено", message: "Токен інтеграції {{message}} створено" },
      updateIntegration: { title: "Оновлено", message: "Токен інтеграції {{message}} оновлено" },
      deleteIntegration: { title: "Видалено", message: "Інтеграцію {{message}} видалено" },
      validation: { title: "Перевірте введені дані" },
    },
  },
  pages: {
    edit: { buttons: { backToProfile: "Назад до профілю" } },
    info: {
      pageTitle: { settings: "Налаштування" },
      tooltip: { edit: "Редагувати профіль", settings: "Налаштування" },
      tabs: {
        personal: "Особисте",
        notifications: "Сповіщення",
        files: "Файли",
        accruals: "Заявки",
        fields: "Додатково",
        groups: "Групи",
        quiz: "Тести",
        survey: "Опитування",
        processes: "Процеси",
        leaveHistory: "Історія відсутностей",
        inventories: "Інвентар",
        password: "Пароль",
        integrations: "Інтеграції",
      },
      goBackButtonTitle: "Назад до профілю",
    },
  },
  widgets: {
    availableDays: {
      title: "Доступні дні відсутності",
      name: "Доступні дні відсутності",
      empty: "Немає доступних днів",
      text: "{{policyName}}",
      buttons: { addRequest: "Подати заявку" },
    },
  },
  rolesBlock,
  helmet: "Профіль",
};
