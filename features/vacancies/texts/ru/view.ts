/**
 * Provides the Russian texts for viewing a vacancy, its platforms and its preview. Russian needs
 * four plural forms where English has two: 1 and 21 select `_one`, 2 to 4 `_few`, 5 to 20 `_many`,
 * and fractions such as 1.5 `_other`. The `years` forms are in the genitive because they follow
 * "От" or "до", hence "от 1 года", "до 3 лет" and "до 1,5 года".
 */
export const boxes = {
  deleted: "Эта вакансия удалена",
  mainInfoBox: {
    sectionTitle: "Основная информация",
    iconTooltip: {
      status: "Статус",
      location: "Расположение",
      jobExperience: "Опыт работы",
      salary: "Зарплата",
      department: "Отдел",
      feedback: "Отклики",
      employments: "Типы занятости",
    },
    sectionExperience: { from: "От", to: "до", upTo: "До", years_one: "года", years_few: "лет", years_many: "лет", years_other: "года" },
    sectionCashSalary: { from: "От", to: "до", upTo: "До" },
  },
  publicKeyInfoBox: {
    sectionCashSalary: { title: "Зарплата" },
    sectionExperience: { title: "Опыт работы" },
    sectionEmploymentType: { title: "Тип занятости" },
    sectionAddress: { title_one: "Офис", title_few: "Офисы", title_many: "Офисы", title_other: "Офисы" },
  },
  stepsVerticalViewBox: {
    title: { steps: "Этапы" },
    alert: { default: "Действуют стандартные автоматизации", custom: "Действуют свои автоматизации" },
    tooltip: { automations: "Автоматизации", description: "Описание" },
    infoText: { noInformation: "Нет информации" },
  },
  vacanciesPlatforms: {
    informText: { noPlatforms: "Платформ пока нет. Добавьте их вручную" },
    buttonLabel: { addPlatform: "Добавить платформу" },
  },
};

/**
 * The name stands in quotation marks after "Назад к", so it needs no case ending.
 */
export const platforms = {
  pageTitle: "Платформы",
  goBackTitle: "Назад к «{{name}}»",
  columnTitle: { name: "Название", created: "Создано" },
  tooltip: { reloadList: "Обновить список платформ" },
};

export const preview = {
  title: "Предварительный просмотр",
  tabs: { publication: "Публикация вакансии" },
  buttons: { backToVacancy: "Назад к вакансии" },
};
