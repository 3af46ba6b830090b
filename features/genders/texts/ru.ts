/**
 * Holds the Russian texts under the same keys as the English ones, so a lookup such as
 * genders:navMenu.genders works in either language. The list title, the field and the menu share
 * the word «Пол». The messages speak of «запись» and their verbs agree with it: «создана» is
 * feminine, so another noun would need other endings. The {{message}} placeholder must keep its
 * exact name, or the value is not filled in.
 */
export default {
  components: {
    multiSelectField: { label: "Пол", placeholder: "Выберите пол" },
    singleSelectField: { label: "Пол", dialogTitle: "Выберите пол", placeholder: "Выберите пол" },
    form: {
      fieldLabel: { icon: "Значок" },
      icons: { notSet: "Не указано", male: "Мужчина", female: "Женщина", other: "Другое" },
    },
    forms: { validation: { icon: { required: "Выберите значок" } } },
  },
  pages: {
    create: {
      title: { addGender: "Добавить запись" },
      buttons: { backToGenders: "Назад к списку" },
    },
    list: {
      pageTitle: { genders: "Пол" },
      tooltip: { reloadList: "Обновить список", addGender: "Добавить запись" },
      inputPlaceholder: { search: "Поиск по названию" },
    },
  },
  module: {
    notification: {
      create: { message: "Запись «{{message}}» создана" },
      update: { message: "Запись «{{message}}» обновлена" },
      delete: { message: "Запись «{{message}}» удалена" },
    },
  },
  navMenu: { genders: "Пол" },
  rolesBlock: {
    title: "Пол",
    primary: { genders: { module: { read: "Пол: просмотр", write: "Пол: создание, редактирование, удаление" } } },
    secondary: {
      genders: {
        module: {
          read: "Доступ к странице «Пол» и ее записям.",
          write: "Возможность создавать, редактировать и удалять записи на странице «Пол».",
        },
      },
    },
  },
  helmet: "Пол",
};
