/*
 * Holds the Ukrainian wording for posts, nested exactly like the English and Russian files. The
 * wall's components name a path and not a language; i18next picks the language, so they work
 * unchanged with this file. A key that exists only in the other languages causes no error in a
 * component: i18next shows the text of a fallback language, if one is set up, or else the key
 * itself. The call of permissionsTexts lists the same two permissions as in the other languages,
 * and only the title, names and explanations differ.
 */
import { permissionsTexts } from "#core/texts/permissionsTexts.ts";

/**
 * The notifications combine the noun in the accusative with an impersonal verb form, as in
 * "Публікацію «Привіт» створено". The verb therefore does not depend on the gender of the noun,
 * but a replacement for the noun must also be in the accusative. The ratio 16:9 recommended in the
 * image dialog equals the one that PostPoster assumes for a post without a ratio, so a change of
 * that default also concerns this sentence in each language.
 */
export default {
  helmet: "Стрічка новин",
  navMenu: { posts: "Стрічка новин" },
  pages: {
    list: {
      pageTitle: { posts: "Стрічка новин" },
      tooltip: { reloadList: "Оновити список публікацій", addPost: "Додати публікацію" },
      inputPlaceholder: { search: "Пошук публікацій" },
    },
    create: { title: { addPost: "Додати публікацію" }, buttons: { backToPosts: "Назад до стрічки новин" } },
    edit: { title: { editPost: "Редагувати публікацію" }, buttons: { backToPosts: "Назад до стрічки новин" } },
  },
  components: {
    card: { tooltip: { comments: "Коментарі", addReaction: "Додати реакцію" }, deletedEmployee: "Видалений співробітник" },
    emoji: {
      search: "Пошук",
      people: "Смайлики та люди",
      nature: "Тварини та природа",
      food: "Їжа та напої",
      activities: "Дозвілля",
      travel: "Подорожі та місця",
      objects: "Предмети та символи",
      flags: "Прапори",
      found: "Знайдено",
      nothing: "Такого емодзі немає",
    },
    form: { sectionTitle: { text: { title: "Текст" } } },
    forms: {
      validation: {
        text: { required: "Введіть текст", max: "Текст не може бути довшим за 5000 символів" },
        posterAspectRatio: { required: "Виберіть співвідношення сторін" },
        posterSize: { required: "Виберіть розмір" },
      },
    },
    posterField: { title: "Постер", avatarText: "Постер", button: { add: "Додати", change: "Змінити", delete: "Видалити" } },
    postsSettings: {
      form: {
        fieldLabel: {
          allowComments: "Дозволити коментарі",
          allowReactions: "Дозволити реакції",
          discordNotificationsCreatePost: "Сповіщення в Discord про нові публікації",
          discordWebhookUrl: "Адреса вебхука Discord",
        },
        validation: { discordWebhookUrl: "Введіть повну вебадресу, що починається з https://" },
      },
    },
  },
  modals: {
    addImage: {
      title: "Додати зображення",
      alert: { formats: "Файл має бути зображенням у форматі JPEG або PNG. Рекомендоване співвідношення сторін — 16:9." },
      button: { cancel: "Скасувати", submit: "Підтвердити", update: "Вибрати інше" },
      fieldLabel: { posterAspectRatio: "Співвідношення сторін", posterSize: "Розмір" },
      options: { label: { full: "На всю ширину блоку", percentage: "{{percent}}% ширини блоку" } },
    },
  },
  module: {
    notification: {
      create: { message: "Публікацію «{{message}}» створено" },
      update: { message: "Публікацію «{{message}}» оновлено" },
      delete: { message: "Публікацію «{{message}}» видалено" },
    },
  },
  notices: {
    title: "Стрічка новин",
    published: {
      title: "Нова публікація",
      author: "Автор: {{author}}",
      wish: "Нова публікація",
      about: "Отримувати сповіщення про нові публікації",
    },
  },
  settings: { tab: { posts: "Стрічка новин", notifications: "Сповіщення" } },
  rolesBlock: permissionsTexts<"posts">("Стрічка новин", {
    "posts.module.read": ["Стрічка новин: перегляд", "Доступ до сторінки «Стрічка новин» та інформації на ній."],
    "posts.module.write": [
      "Стрічка новин: створення, редагування, видалення",
      "Можливість створювати, редагувати й видаляти новини на сторінці «Стрічка новин».",
    ],
  }),
};
