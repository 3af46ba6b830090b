/**
 * Supplies the Ukrainian wording for question collections, with the same keys as the Russian one.
 * The tree text none labels the absence of a collection, while empty is for when no collections
 * exist yet.
 */
export default {
  components: {
    form: { fieldLabel: { title: "Назва" } },
    forms: { validation: { title: { required: "Введіть назву", max: "Назва не може бути довшою за 190 символів" } } },
    selectField: { label: "Батьківська колекція", placeholder: "Виберіть колекцію" },
    tree: { edit: "Редагувати", none: "Без колекції", empty: "Колекцій ще немає" },
  },
  pages: {
    list: { pageTitle: { collections: "Колекції" }, tooltip: { addCollection: "Додати колекцію" } },
    create: { title: { addCollection: "Додати колекцію" }, buttons: { backToCollections: "Назад до запитань" } },
    info: { goBackButtonTitle: "Назад до запитань" },
  },
};
