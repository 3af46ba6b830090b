/**
 * Holds the Ukrainian notification texts for processes and the labels of the Discord settings. The
 * texts are grouped by the event that causes the notification: an assigned process, a started
 * step, a step that lost its last responsible person, and so on. `responsibleFor` feeds both
 * messages of `responsible`, so a single edit updates the pair.
 */
const responsibleFor = "Почався процес «{{name}}»";

/**
 * abandonedStep.message uses both placeholders, and their order in the sentence is free because
 * i18next fills them by name. With stepName "A" and name "B" it gives "За крок «A» процесу «B»
 * більше ніхто не відповідає". The \n parts of responsibleStep.on.message are real line breaks
 * that put process and step on their own lines.
 */
export const notices = {
  title: "Процеси",
  process: {
    title: "Новий процес",
    wish: "Новий процес",
    about: "Отримувати сповіщення, коли вам призначено процес",
    message: "Вам призначено процес «{{name}}»",
  },
  activeStep: {
    title: "Почався новий крок процесу",
    wish: "Новий крок процесу",
    about: "Отримувати сповіщення, коли починається новий крок вашого процесу",
    message: "Почався новий крок процесу «{{name}}»",
  },
  responsibleStep: {
    title: "На вас чекає крок процесу",
    wish: "Новий крок, за який ви відповідаєте",
    about: "Отримувати сповіщення, коли починається крок, за який ви відповідаєте",
    message: "Ви відповідаєте за новий крок.",
    process: "Процес: {{name}}.",
    step: "Крок: {{stepName}}.",
    on: {
      title: "На вас чекає крок процесу",
      message: "Ви відповідаєте за новий крок.\nПроцес: {{name}}.\nКрок: {{stepName}}.",
    },
  },
  abandonedStep: {
    title: "Крок процесу без відповідального",
    wish: "Крок процесу без відповідального",
    about: "Отримувати сповіщення, коли за крок процесу більше ніхто не відповідає",
    message: "За крок «{{stepName}}» процесу «{{name}}» більше ніхто не відповідає",
  },
  responsible: {
    title: "Ви відповідаєте за кроки процесу",
    wish: "Новий процес, за кроки якого ви відповідаєте",
    about: "Отримувати сповіщення, коли починається процес, за кроки якого ви відповідаєте",
    message: responsibleFor,
    on: { title: "Ви відповідаєте за кроки процесу", message: responsibleFor },
  },
};

/**
 * The two field labels and the validation text share the key discordWebhookUrl in separate groups,
 * so the label and the error of one field are found by the same name.
 */
export const processesSettings = {
  form: {
    fieldLabel: {
      discordWebhookUrl: "Адреса вебхука Discord",
      discordNotificationsAssigned: "Сповіщення в Discord про призначені процеси",
    },
    validation: { discordWebhookUrl: "Введіть повну вебадресу, що починається з https://" },
  },
};
