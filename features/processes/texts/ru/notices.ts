/**
 * Holds the Russian notification texts for processes and the labels of the Discord settings. Each
 * kind of notification has a title, a short name, a sentence saying when it is sent, and the
 * message itself. `responsibleFor` is shared by the two messages of `responsible`, which keeps
 * them identical.
 */
const responsibleFor = "Начался процесс «{{name}}»";

/**
 * The names {{name}} and {{stepName}} are i18next placeholders and must be spelled the same in
 * each language. In responsibleStep the text exists in two shapes: message, process and step as
 * separate sentences, and on.message with the same three joined by line breaks. An edit to one
 * shape has to be repeated in the other.
 */
export const notices = {
  title: "Процессы",
  process: {
    title: "Новый процесс",
    wish: "Новый процесс",
    about: "Получать уведомления, когда вам назначен процесс",
    message: "Вам назначен процесс «{{name}}»",
  },
  activeStep: {
    title: "Начался новый шаг процесса",
    wish: "Новый шаг процесса",
    about: "Получать уведомления, когда начинается новый шаг вашего процесса",
    message: "Начался новый шаг процесса «{{name}}»",
  },
  responsibleStep: {
    title: "Вас ждет шаг процесса",
    wish: "Новый шаг, за который вы отвечаете",
    about: "Получать уведомления, когда начинается шаг, за который вы отвечаете",
    message: "Вы отвечаете за новый шаг.",
    process: "Процесс: {{name}}.",
    step: "Шаг: {{stepName}}.",
    on: {
      title: "Вас ждет шаг процесса",
      message: "Вы отвечаете за новый шаг.\nПроцесс: {{name}}.\nШаг: {{stepName}}.",
    },
  },
  abandonedStep: {
    title: "Шаг процесса без ответственного",
    wish: "Шаг процесса без ответственного",
    about: "Получать уведомления, когда за шаг процесса больше никто не отвечает",
    message: "За шаг «{{stepName}}» процесса «{{name}}» больше никто не отвечает",
  },
  responsible: {
    title: "Вы отвечаете за шаги процесса",
    wish: "Новый процесс, за шаги которого вы отвечаете",
    about: "Получать уведомления, когда начинается процесс, за шаги которого вы отвечаете",
    message: responsibleFor,
    on: { title: "Вы отвечаете за шаги процесса", message: responsibleFor },
  },
};

/**
 * Merged into `components`, so its labels are found under components.processesSettings.form. The
 * validation text asks for a full address that starts with https and should change together with
 * the rule it describes.
 */
export const processesSettings = {
  form: {
    fieldLabel: {
      discordWebhookUrl: "Адрес вебхука Discord",
      discordNotificationsAssigned: "Уведомления в Discord о назначенных процессах",
    },
    validation: { discordWebhookUrl: "Введите полный веб-адрес, который начинается с https://" },
  },
};
