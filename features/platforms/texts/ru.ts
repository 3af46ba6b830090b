/**
 * Supplies the Russian texts for platforms under the `platforms` namespace. Keys are identifiers
 * and stay in English; only the values are translated. `{{message}}` must keep its exact spelling
 * to be replaced: with "Radio" the delete text reads "Платформа «Radio» удалена". The sentences
 * agree in gender with "платформа", not with the inserted name, so they fit whatever is inserted.
 * The limit of 190 characters is written out in the validation texts as plain words, not passed
 * in, so a change of the limit means editing both of them.
 */
export default {
  components: {
    multiSelectField: { label: "Платформы", placeholder: "Выберите платформы" },
    singleSelectField: { label: "Платформа", dialogTitle: "Выберите платформу", placeholder: "Выберите платформу" },
    simpleListBox: {
      title: "Платформы",
      publicLink: "Публичная ссылка",
      buttons: { showFullList: "Показать весь список" },
    },
    platformGroupField: {
      link: { label: "Ссылка", placeholder: "Введите ссылку" },
      tooltip: { delete: "Удалить платформу" },
    },
    form: { fieldLabel: { url: "Адрес сайта" } },
    forms: {
      validation: {
        name: { required: "Введите название платформы", max: "Название платформы не может быть длиннее 190 символов" },
        url: { invalid: "Проверьте адрес сайта", max: "Адрес сайта не может быть длиннее 190 символов" },
      },
    },
  },
  pages: {
    create: {
      title: { addPlatform: "Добавить платформу" },
      buttons: { backToPlatforms: "Назад к платформам" },
    },
    list: {
      pageTitle: { platforms: "Платформы" },
      tooltip: {
        candidatesVacancies: "Кандидаты / Вакансии",
        reloadList: "Обновить список платформ",
        addPlatform: "Добавить платформу",
      },
      inputPlaceholder: { search: "Поиск платформ" },
    },
  },
  module: {
    notification: {
      create: { message: "Платформа «{{message}}» создана" },
      update: { message: "Платформа «{{message}}» обновлена" },
      delete: { message: "Платформа «{{message}}» удалена" },
    },
  },
  navMenu: { platforms: "Платформы" },
  rolesBlock: {
    title: "Платформы",
    primary: { platforms: { module: { read: "Платформы: просмотр", write: "Платформы: создание, редактирование, удаление" } } },
    secondary: {
      platforms: {
        module: {
          read: "Доступ к странице «Платформы» и информации о платформах.",
          write: "Возможность создавать, редактировать и удалять платформы.",
        },
      },
    },
  },
  helmet: "Платформы",
};
