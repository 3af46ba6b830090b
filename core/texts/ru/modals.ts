/**
 * Russian texts of modal windows, under `modals`. Sentences are built so that inserted values need
 * no grammatical agreement. Counts follow a colon, so 1 and 5 both fit: “Выбрано: 1. Изменить” and
 * “Выбрано: 5. Изменить”. Section names stand in quotes after the word for “section”, which takes
 * the case ending instead of them. A rewording should keep this, because the values are inserted
 * unchanged into the text.
 */
export default {
  defaultCancel: "Отмена",
  defaultConfirm: "Подтвердить",
  defaultClose: "Закрыть",
  selectModal: {
    title: "Выберите элементы",
    select: "Выбрано: {{number}}. Изменить",
    gone: "Недоступно",
    inputLabel: { search: "Поиск" },
    tooltip: {
      sortAZ: "Сортировать А–Я",
      selectAll: "Выбрать все",
      deselectAll: "Отменить выбор",
      clear: "Очистить",
      chooseFromList: "Выбрать из списка",
      filters: "Фильтры",
      info: "Наибольшее количество параметров фильтра: {{total}}. Осталось: {{remain}}",
    },
    buttonLabel: {
      select: "Выбрать",
      cancel: "Отмена",
      loadMore: "Загрузить еще…",
      loading: "Загрузка…",
    },
    infoText: {
      noMatchingItems: "Ничего не найдено",
      noRecords: "Пока не из чего выбирать.",
      addRecord: "Добавьте в разделе «{{section}}»",
      othersAdd: "Добавить может тот, кто отвечает за раздел «{{section}}».",
    },
    listItem: {
      itemName: {
        eventsList: "Мои события",
        todayAbsent: "Сотрудники: отсутствуют",
        availableDays: "Мои доступные дни отсутствия",
        birthdays: "Сотрудники: дни рождения",
        anniversary: "Сотрудники: годовщины работы",
      },
    },
  },
  changePassword: {
    title: "Сменить пароль",
    buttons: { cancel: "Отмена", submit: "Сменить" },
  },
  uploadAvatar: { fileType: "Файл должен быть изображением в формате JPEG или PNG" },
};
