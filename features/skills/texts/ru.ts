/**
 * Holds the Russian texts of the skills section under the key paths that the components look up.
 * Only the values are translated: keys and the `{{message}}` placeholder have to stay as they are,
 * or the text is not found or the name is not filled in. What the code calls a range is worded as
 * a level ("Уровень") here, in labels, buttons and validation messages alike, so new texts should
 * use the same word. The quotation marks around the placeholder belong to the text. The 190
 * characters are written out in two messages, which need editing if the limit changes.
 */
export default {
  components: {
    multiSelectField: { label: "Навыки", placeholder: "Выберите навыки" },
    singleSelectField: { label: "Навык", rangeLabel: "Уровень", dialogTitle: "Выберите навык", placeholder: "Выберите навык" },
    editSkillsRanges: {
      infoText: { noSkills: "У этого сотрудника еще нет навыков. Их можно добавить вручную" },
      buttonLabel: { addSkill: "Добавить навык" },
      tooltip: { deleteSkill: "Удалить навык" },
    },
    viewBox: { title: "Навыки", infoText: { notSelected: "Не выбрано" } },
    form: { sectionTitle: { ranges: "Уровни" } },
    fieldGroup: {
      fieldLabel: { colorIndicator: "Цвет", name: "Название" },
      buttons: { addRange: "Добавить уровень" },
      alert: { range: "У этого навыка еще нет уровней. Их можно добавить вручную" },
    },
    forms: {
      validation: {
        name: { required: "Введите название навыка", max: "Название навыка не может быть длиннее 190 символов" },
        ranges: { required: "Добавьте хотя бы один уровень" },
        range: { required: "Введите название уровня", max: "Название уровня не может быть длиннее 190 символов" },
      },
    },
  },
  pages: {
    create: {
      title: { addSkill: "Добавить навык" },
      buttons: { backToSkills: "Назад к навыкам" },
    },
    list: {
      pageTitle: { skills: "Навыки" },
      tooltip: { reloadList: "Обновить список навыков", addSkill: "Добавить навык" },
      inputPlaceholder: { search: "Поиск навыков" },
    },
  },
  module: {
    notification: {
      create: { message: "Навык «{{message}}» создан" },
      update: { message: "Навык «{{message}}» обновлен" },
      delete: { message: "Навык «{{message}}» удален" },
    },
  },
  navMenu: { skills: "Навыки" },
  rolesBlock: {
    title: "Навыки",
    primary: { skills: { module: { read: "Навыки: просмотр", write: "Навыки: создание, редактирование, удаление" } } },
    secondary: {
      skills: {
        module: {
          read: "Доступ к странице «Навыки» и информации о навыках.",
          write: "Возможность создавать, редактировать и удалять навыки.",
        },
      },
    },
  },
  helmet: "Навыки",
};
