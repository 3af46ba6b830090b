/*
 * Holds the Russian texts of the profile feature, nested under the same keys as the English and
 * Ukrainian ones. Only the values are translated: code asks for a path such as
 * "profile:pages.info.goBackButtonTitle" whatever the language is, so a key that is renamed here
 * alone would no longer be found in Russian. The permission texts are kept apart and join the
 * object as `rolesBlock`.
 */
import { rolesBlock } from "./ru/rights.ts";

/**
 * The sentences are built so that an inserted value needs no declension. In `evaluatee` the name
 * follows a colon, and in the integration messages the verb agrees with the noun before the
 * placeholder: "Токен интеграции X создан", but "Интеграция X удалена". Keep such a noun when
 * rewording, or the ending of the verb would depend on the value. Under `confirm.disintegrate` the
 * title is a noun and the button a verb, although both are the same word in English.
 */
export default {
  components: {
    mainToolsMenu: { menuItemLabel: { profile: "Профиль", exitApp: "Выйти" } },
    profileQuizSurveyTabPanel: {
      evaluatee: "Кого оценить: {{name}}",
      columnTitle: { name: "Название", created: "Назначено", assignedBy: "Кто назначил" },
      quizzesType: { responsible: "Тесты, за которые я отвечаю", myQuizzes: "Мои тесты" },
      tooltip: { quiz: "Начать", survey: "Начать" },
    },
    profileFileTabPanel: { button: { selectFiles: "Добавить файлы" } },
    profileProcessTabPanel: {
      processType: { responsible: "Процессы, за которые я отвечаю", myProcess: "Мои процессы" },
    },
    profileIntegrationTabPanel: {
      tenantId: "ID компании",
      iconTooltip: {
        copyClientId: "Копировать ID",
        copyToken: "Копировать токен",
        disintegrate: "Отключить",
        update: "Обновить токен",
        createToken: "Создать токен",
      },
      tooltip: { tokenCopied: "Токен скопирован", clientIdCopied: "ID компании скопирован" },
      confirm: {
        disintegrate: {
          title: "Отключение",
          message: "Отключить интеграцию? Чтобы восстановить ее, придется подключиться снова.",
          button: { caption: "Отключить", cancel: "Отмена" },
        },
      },
    },
    profileInventoryTabPanel: { iconTooltip: { label: "Инвентарь" } },
  },
  modals: {
    changePassword: {
      form: {
        inputLabel: { password: "Пароль", confirm: "Пароль еще раз" },
        validation: {
          password: { required: "Введите пароль" },
          confirm: { required: "Введите пароль еще раз", match: "Пароли не совпадают" },
        },
      },
    },
  },
  module: {
    notification: {
      update: { message: "Данные профиля обновлены" },
      createIntegration: { title: "Создано", message: "Токен интеграции {{message}} создан" },
      updateIntegration: { title: "Обновлено", message: "Токен интеграции {{message}} обновлен" },
      deleteIntegration: { title: "Удалено", message: "Интеграция {{message}} удалена" },
      validation: { title: "Проверьте введенные данные" },
    },
  },
  pages: {
    edit: { buttons: { backToProfile: "Назад к профилю" } },
    info: {
      pageTitle: { settings: "Настройки" },
      tooltip: { edit: "Редактировать профиль", settings: "Настройки" },
      tabs: {
        personal: "Личное",
        notifications: "Уведомления",
        files: "Файлы",
        accruals: "Заявки",
        fields: "Дополнительно",
        groups: "Группы",
        quiz: "Тесты",
        survey: "Опросы",
        processes: "Процессы",
        leaveHistory: "История отсутствий",
        inventories: "Инвентарь",
        password: "Пароль",
        integrations: "Интеграции",
      },
      goBackButtonTitle: "Назад к профилю",
    },
  },
  widgets: {
    availableDays: {
      title: "Доступные дни отсутствия",
      name: "Доступные дни отсутствия",
      empty: "Нет доступных дней",
      text: "{{policyName}}",
      buttons: { addRequest: "Подать заявку" },
    },
  },
  rolesBlock,
  helmet: "Профиль",
};
