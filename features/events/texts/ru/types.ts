/**
 * Covers the Russian wording for creating, listing and picking event types. The verbs in the
 * notifications agree with the word "Тип", not with the inserted name, so a name of another gender
 * still fits: "Встреча" gives "Тип событий «Встреча» создан". ru.ts mounts the object unchanged as
 * types at the top level.
 */
export const types = {
  components: {
    form: { fieldLabel: { color: "Цвет" } },
    forms: {
      validation: {
        name: { required: "Введите название типа", max: "Название типа не может быть длиннее 190 символов" },
        color: { required: "Выберите цвет" },
      },
    },
    multiSelectField: { label: "Типы событий", placeholder: "Выберите типы" },
    singleSelectField: { label: "Тип", placeholder: "Выберите тип события", dialogTitle: "Выберите тип" },
  },
  pages: {
    create: { title: { addType: "Добавить тип" }, buttons: { backToTypes: "Назад к типам событий" } },
    list: { pageTitle: { types: "Типы событий" }, tooltip: { reloadList: "Обновить список", addType: "Добавить тип" } },
  },
  module: {
    notification: {
      create: { message: "Тип событий «{{message}}» создан" },
      update: { message: "Тип событий «{{message}}» обновлен" },
      delete: { message: "Тип событий «{{message}}» удален" },
    },
  },
};
