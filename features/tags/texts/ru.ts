/**
 * Russian texts for tags, loaded when the feature is asked for the language `ru`, since the file
 * name is built from the language code. Code finds texts by their key path, so keys stay in
 * English and must match those in the other languages; only the values are translated.
 * Notifications put the tag in through `{{message}}`. The limit of 190 characters is written out
 * in the validation message, so it does not follow a change of the actual limit.
 */
export default {
  components: {
    multiSelectField: { label: "Теги", placeholder: "Выберите теги" },
    singleSelectField: { label: "Тег", dialogTitle: "Выберите тег", placeholder: "Выберите тег" },
    tagsApplicationSelectField: {
      label: "Для кого",
      placeholder: "Выберите, для кого",
      users: "Сотрудники",
      candidates: "Кандидаты",
    },
    form: { fieldLabel: { colorIndicator: "Цвет" } },
    forms: {
      validation: {
        name: { required: "Введите название тега", max: "Название тега не может быть длиннее 190 символов" },
        color: { required: "Выберите цвет" },
      },
    },
  },
  pages: {
    create: {
      title: { addTag: "Добавить тег" },
      buttons: { backToTags: "Назад к тегам" },
    },
    list: {
      pageTitle: { tags: "Теги" },
      tooltip: { reloadList: "Обновить список тегов", addTag: "Добавить тег" },
      inputPlaceholder: { search: "Поиск тегов" },
    },
  },
  module: {
    notification: {
      create: { message: "Тег «{{message}}» создан" },
      update: { message: "Тег «{{message}}» обновлен" },
      delete: { message: "Тег «{{message}}» удален" },
    },
  },
  navMenu: { tags: "Теги" },
  rolesBlock: {
    title: "Теги",
    primary: { tags: { module: { read: "Теги: просмотр", write: "Теги: создание, редактирование, удаление" } } },
    secondary: {
      tags: {
        module: {
          read: "Доступ к странице «Теги» и информации о тегах.",
          write: "Возможность создавать, редактировать и удалять теги.",
        },
      },
    },
  },
  helmet: "Теги",
};
