/**
 * Holds the Ukrainian texts of the skills section, chosen by the language code in the name of the
 * module. Components reach a text by its full path, so
 * `skills:components.fieldGroup.buttons.addRange` gives the label of the button that adds a level.
 * A range is called a level ("Рівень") throughout. Notifications put the placeholder inside the
 * sentence, so its position may change with the grammar, but its name may not. The `rolesBlock`
 * texts come in pairs: `primary` has the short name of a permission and `secondary` explains it,
 * so a new permission needs an entry in both.
 */
export default {
  components: {
    multiSelectField: { label: "Навички", placeholder: "Виберіть навички" },
    singleSelectField: { label: "Навичка", rangeLabel: "Рівень", dialogTitle: "Виберіть навичку", placeholder: "Виберіть навичку" },
    editSkillsRanges: {
      infoText: { noSkills: "У цього співробітника ще немає навичок. Їх можна додати вручну" },
      buttonLabel: { addSkill: "Додати навичку" },
      tooltip: { deleteSkill: "Видалити навичку" },
    },
    viewBox: { title: "Навички", infoText: { notSelected: "Не вибрано" } },
    form: { sectionTitle: { ranges: "Рівні" } },
    fieldGroup: {
      fieldLabel: { colorIndicator: "Колір", name: "Назва" },
      buttons: { addRange: "Додати рівень" },
      alert: { range: "Ця навичка ще не має рівнів. Їх можна додати вручну" },
    },
    forms: {
      validation: {
        name: { required: "Введіть назву навички", max: "Назва навички не може бути довшою за 190 символів" },
        ranges: { required: "Додайте хоча б один рівень" },
        range: { required: "Введіть назву рівня", max: "Назва рівня не може бути довшою за 190 символів" },
      },
    },
  },
  pages: {
    create: {
      title: { addSkill: "Додати навичку" },
      buttons: { backToSkills: "Назад до навичок" },
    },
    list: {
      pageTitle: { skills: "Навички" },
      tooltip: { reloadList: "Оновити список навичок", addSkill: "Додати навичку" },
      inputPlaceholder: { search: "Пошук навичок" },
    },
  },
  module: {
    notification: {
      create: { message: "Навичку «{{message}}» створено" },
      update: { message: "Навичку «{{message}}» оновлено" },
      delete: { message: "Навичку «{{message}}» видалено" },
    },
  },
  navMenu: { skills: "Навички" },
  rolesBlock: {
    title: "Навички",
    primary: { skills: { module: { read: "Навички: перегляд", write: "Навички: створення, редагування, видалення" } } },
    secondary: {
      skills: {
        module: {
          read: "Доступ до сторінки «Навички» та інформації про навички.",
          write: "Можливість створювати, редагувати й видаляти навички.",
        },
      },
    },
  },
  helmet: "Навички",
};
