export default {
  components: {
    actionMenu: { title: { edit: "Редактировать", copy: "Копировать", delete: "Удалить" } },
    forms: {
      validation: {
        name: {
          required: "Введите название должности",
          max: "Название должности не может быть длиннее 190 символов",
        },
        note: { max: "Заметка не может быть длиннее 5000 символов" },
      },
    },
    form: {
      sectionTitle: { mainInfo: "Основная информация", note: "Заметки" },
      fieldLabel: { name: "Название" },
    },
    multiSelectField: { label: "Должности", placeholder: "Выберите должности" },
    singleSelectField: {
      label: "Должность",
      dialogTitle: "Выберите должность",
      placeholder: "Выберите должность",
    },
  },
  pages: {
    create: {
      title: { addPosition: "Новая должность" },
      buttons: { backToPositions: "Назад к должностям" },
    },
    list: {
      pageTitle: { positions: "Должности" },
      sorting: { name: "Название", createdAt: "Дата создания", updatedAt: "Дата обновления" },
      tooltip: {
        usersCount: "Количество сотрудников на этой должности",
        reloadList: "Обновить список должностей",
        addPosition: "Добавить должность",
      },
      inputPlaceholder: { search: "Поиск должностей" },
    },
  },
  module: {
    notification: {
      create: { title: "Создано", message: "Должность «{{message}}» создана" },
      update: { title: "Обновлено", message: "Должность «{{message}}» обновлена" },
      delete: { title: "Удалено", message: "Должность «{{message}}» удалена" },
      validation: { title: "Проверьте введенные данные" },
      error: { title: "Ошибка" },
    },
  },
  navMenu: { positions: "Должности" },
  rolesBlock: {
    title: "Должности",
    primary: {
      positions: {
        module: {
          read: "Должности: просмотр",
          write: "Должности: создание, редактирование, удаление",
        },
      },
    },
    secondary: {
      positions: {
        module: {
          read: "Доступ к странице «Должности» и информации о должностях.",
          write: "Возможность создавать, редактировать и удалять должности.",
        },
      },
    },
  },
  helmet: "Должности",
};
