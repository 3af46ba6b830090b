/**
 * Supplies the Russian wording for question collections, which the Russian bundle mounts under its
 * collections key. The back labels name the questions, not the collections, and the 190-character
 * limit is only stated here, not applied.
 */
export default {
  components: {
    form: { fieldLabel: { title: "Название" } },
    forms: { validation: { title: { required: "Введите название", max: "Название не может быть длиннее 190 символов" } } },
    selectField: { label: "Родительская коллекция", placeholder: "Выберите коллекцию" },
    tree: { edit: "Редактировать", none: "Без коллекции", empty: "Коллекций еще нет" },
  },
  pages: {
    list: { pageTitle: { collections: "Коллекции" }, tooltip: { addCollection: "Добавить коллекцию" } },
    create: { title: { addCollection: "Добавить коллекцию" }, buttons: { backToCollections: "Назад к вопросам" } },
    info: { goBackButtonTitle: "Назад к вопросам" },
  },
};
