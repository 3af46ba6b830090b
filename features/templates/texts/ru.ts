/**
 * Holds the Russian texts of the templates feature, loaded through the import in index.ts when the
 * language is "ru". The status object names the state of a single template and is used twice, for
 * the constants behind the form's options and for the icon titles in the list. A change to it
 * therefore shows in both places.
 */
const status = { active: "Активный", archived: "В архиве" };

/**
 * The labels under selectLabel are written out instead of reusing the status object, because a
 * filter names a group: "Активные" is plural, while one template is "Активный". Keys stay in
 * English, as the components look them up by path, and only the values are translated. In the
 * notifications, {{message}} may move within the sentence, but its name must not change.
 */
export default {
  components: {
    singleSelectField: {
      label: "Шаблон",
      dialogTitle: "Выберите шаблон",
      placeholder: "Выберите шаблон",
      tooltip: "Выбрать шаблон",
    },
    actionMenu: { title: { archive: "Архивировать", activate: "Вернуть из архива" } },
    form: {
      fieldLabel: { text: "Текст", status: "Статус" },
      selectLabel: { status: { active: "Активные", archived: "В архиве", all: "Все" } },
      toolbar: { addDynamicField: "Добавить динамическое поле" },
    },
    forms: {
      validation: {
        name: { required: "Введите название шаблона", max: "Название шаблона не может быть длиннее 190 символов" },
        text: { required: "Введите текст шаблона", max: "Текст шаблона не может быть длиннее 10000 символов" },
      },
    },
  },
  constants: { status },
  modals: {
    templateForm: {
      title: "Динамическое поле",
      alert:
        "Добавьте в шаблон динамическое поле. Когда сообщение будет отправлено, вместо поля появится имя сотрудника или кандидата, которому оно адресовано.",
      useRecipientName: "Имя получателя",
      useRecipientFullName: "Имя и фамилия получателя",
    },
  },
  pages: {
    create: {
      title: { addTemplate: "Добавить шаблон" },
      buttons: { backToTemplates: "Назад к шаблонам" },
    },
    list: {
      pageTitle: { templates: "Шаблоны" },
      columnText: { status },
      tooltip: {
        reloadList: "Обновить список шаблонов",
        addTemplate: "Добавить шаблон",
      },
      inputPlaceholder: { search: "Поиск шаблонов" },
    },
  },
  module: {
    notification: {
      create: { message: "Шаблон «{{message}}» создан" },
      update: { message: "Шаблон «{{message}}» обновлен" },
      delete: { message: "Шаблон «{{message}}» удален" },
    },
  },
  navMenu: { templates: "Шаблоны сообщений" },
  rolesBlock: {
    title: "Шаблоны сообщений",
    primary: { templates: { module: { read: "Шаблоны: просмотр", write: "Шаблоны: создание, редактирование, удаление" } } },
    secondary: {
      templates: {
        module: {
          read: "Доступ к странице «Шаблоны» и информации о шаблонах.",
          write: "Возможность создавать, редактировать и удалять шаблоны.",
        },
      },
    },
  },
  helmet: "Шаблоны",
};
