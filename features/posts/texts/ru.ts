/*
 * Holds the Russian wording for posts under the same key tree as the English file, so that a path
 * such as "posts:components.posterField.avatarText", which PostPoster uses as the picture's
 * alternative text, resolves in either language. Nothing is computed here except rolesBlock, where
 * permissionsTexts receives a title and a pair of strings for each permission: first the short
 * name, then the explanation. Only the position tells the two apart, so their order matters. The
 * keys of these pairs are identifiers, one of which PostMenu also checks, and therefore stay
 * untranslated.
 */
import { permissionsTexts } from "#core/texts/permissionsTexts.ts";

/**
 * Placeholders keep their English names inside the Russian sentences, because i18next finds the
 * values by name. The quotation marks around them belong to the text: a message of "Привет" gives
 * "Публикация «Привет» создана". The participles agree with the feminine noun, so another noun can
 * require new endings in all three notifications. The number 5000 is plain text and not a
 * placeholder, so a new limit has to be written into each language file.
 */
export default {
  helmet: "Лента новостей",
  navMenu: { posts: "Лента новостей" },
  pages: {
    list: {
      pageTitle: { posts: "Лента новостей" },
      tooltip: { reloadList: "Обновить список публикаций", addPost: "Добавить публикацию" },
      inputPlaceholder: { search: "Поиск публикаций" },
    },
    create: { title: { addPost: "Добавить публикацию" }, buttons: { backToPosts: "Назад к ленте новостей" } },
    edit: { title: { editPost: "Редактировать публикацию" }, buttons: { backToPosts: "Назад к ленте новостей" } },
  },
  components: {
    card: { tooltip: { comments: "Комментарии", addReaction: "Добавить реакцию" }, deletedEmployee: "Удаленный сотрудник" },
    emoji: {
      search: "Поиск",
      people: "Смайлики и люди",
      nature: "Животные и природа",
      food: "Еда и напитки",
      activities: "Досуг",
      travel: "Путешествия и места",
      objects: "Предметы и символы",
      flags: "Флаги",
      found: "Найдено",
      nothing: "Такого эмодзи нет",
    },
    form: { sectionTitle: { text: { title: "Текст" } } },
    forms: {
      validation: {
        text: { required: "Введите текст", max: "Текст не может быть длиннее 5000 символов" },
        posterAspectRatio: { required: "Выберите соотношение сторон" },
        posterSize: { required: "Выберите размер" },
      },
    },
    posterField: { title: "Постер", avatarText: "Постер", button: { add: "Добавить", change: "Изменить", delete: "Удалить" } },
    postsSettings: {
      form: {
        fieldLabel: {
          allowComments: "Разрешить комментарии",
          allowReactions: "Разрешить реакции",
          discordNotificationsCreatePost: "Уведомления в Discord о новых публикациях",
          discordWebhookUrl: "Адрес вебхука Discord",
        },
        validation: { discordWebhookUrl: "Введите полный веб-адрес, который начинается с https://" },
      },
    },
  },
  modals: {
    addImage: {
      title: "Добавить изображение",
      alert: { formats: "Файл должен быть изображением в формате JPEG или PNG. Рекомендуемое соотношение сторон — 16:9." },
      button: { cancel: "Отмена", submit: "Подтвердить", update: "Выбрать другое" },
      fieldLabel: { posterAspectRatio: "Соотношение сторон", posterSize: "Размер" },
      options: { label: { full: "На всю ширину блока", percentage: "{{percent}}% ширины блока" } },
    },
  },
  module: {
    notification: {
      create: { message: "Публикация «{{message}}» создана" },
      update: { message: "Публикация «{{message}}» обновлена" },
      delete: { message: "Публикация «{{message}}» удалена" },
    },
  },
  notices: {
    title: "Лента новостей",
    published: {
      title: "Новая публикация",
      author: "Автор: {{author}}",
      wish: "Новая публикация",
      about: "Получать уведомления о новых публикациях",
    },
  },
  settings: { tab: { posts: "Лента новостей", notifications: "Уведомления" } },
  rolesBlock: permissionsTexts<"posts">("Лента новостей", {
    "posts.module.read": ["Лента новостей: просмотр", "Доступ к странице «Лента новостей» и информации на ней."],
    "posts.module.write": [
      "Лента новостей: создание, редактирование, удаление",
      "Возможность создавать, редактировать и удалять новости на странице «Лента новостей».",
    ],
  }),
};
