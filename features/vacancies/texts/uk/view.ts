/**
 * Ukrainian texts for viewing a vacancy, its platforms and its preview. Keys ending in _one, _few,
 * _many and _other are plural forms chosen by number: in Ukrainian 1 and 21 take "one", 2 to 4
 * "few", 5 to 20 "many", and fractions such as 0.5 "other". The years are in the genitive because
 * they follow "from" or "to", which is why "few" and "many" coincide and a fraction reads like 1.
 */
export const boxes = {
  deleted: "Цю вакансію видалено",
  mainInfoBox: {
    sectionTitle: "Основна інформація",
    iconTooltip: {
      status: "Статус",
      location: "Розташування",
      jobExperience: "Досвід роботи",
      salary: "Зарплата",
      department: "Відділ",
      feedback: "Відгуки",
      employments: "Типи зайнятості",
    },
    sectionExperience: {
      from: "Від",
      to: "до",
      upTo: "До",
      years_one: "року",
      years_few: "років",
      years_many: "років",
      years_other: "року",
    },
    sectionCashSalary: { from: "Від", to: "до", upTo: "До" },
  },
  publicKeyInfoBox: {
    sectionCashSalary: { title: "Зарплата" },
    sectionExperience: { title: "Досвід роботи" },
    sectionEmploymentType: { title: "Тип зайнятості" },
    sectionAddress: { title_one: "Офіс", title_few: "Офіси", title_many: "Офіси", title_other: "Офіси" },
  },
  stepsVerticalViewBox: {
    title: { steps: "Етапи" },
    alert: { default: "Діють стандартні автоматизації", custom: "Діють власні автоматизації" },
    tooltip: { automations: "Автоматизації", description: "Опис" },
    infoText: { noInformation: "Немає інформації" },
  },
  vacanciesPlatforms: {
    informText: { noPlatforms: "Платформ ще немає. Додайте їх вручну" },
    buttonLabel: { addPlatform: "Додати платформу" },
  },
};

/**
 * goBackTitle expects a {{name}}, which stands in quotation marks, so the sentence needs no
 * grammatical case for it.
 */
export const platforms = {
  pageTitle: "Платформи",
  goBackTitle: "Назад до «{{name}}»",
  columnTitle: { name: "Назва", created: "Створено" },
  tooltip: { reloadList: "Оновити список платформ" },
};

export const preview = {
  title: "Попередній перегляд",
  tabs: { publication: "Публікація вакансії" },
  buttons: { backToVacancy: "Назад до вакансії" },
};
