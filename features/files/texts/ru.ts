export default {
  navMenu: { files: "Файлы" },
  helmet: "Файлы",
  components: {
    image: { avatar: "Аватар" },
    avatar: {
      upload: "Загрузить аватар",
      change: "Изменить аватар",
      zoom: "Масштаб",
      buttons: { cancel: "Отменить", update: "Выбрать другой", submit: "Сохранить", remove: "Удалить аватар" },
      remove: {
        title: "Удалить аватар?",
        message: "Вы уверены, что хотите удалить это изображение? Это действие нельзя отменить.",
        confirm: "Удалить",
      },
    },
    uploadField: {
      dropFiles: "Перетащите файлы сюда",
      savedLater: "Сохранится, как только загрузятся все файлы",
      button: { selectFiles: "Выбрать файлы" },
      infoText: {
        noFiles: {
          candidates: "У этого кандидата пока нет файлов. Вы можете добавить их вручную",
          users: "У этого сотрудника пока нет файлов. Вы можете добавить их вручную",
        },
      },
    },
    filesCard: { name: "Название файла", tooltip: { save: "Сохранить файл" } },
    listViewActionMenu: {
      title: { view: "Просмотреть", info: "Информация", edit: "Редактировать", download: "Скачать", delete: "Удалить" },
    },
    listViewBox: { title: "Файлы", buttons: { showFullList: "Показать весь список" } },
    infoModal: { name: "Название: {{name}}", size: "Размер: {{size}}", format: "Формат: {{format}}", createdBy: "Владелец: {{createdBy}}" },
  },
  modals: { info: { title: "Информация о файле" } },
  module: {
    notification: {
      delete: { title: "Удалено", message: "Файл удален" },
      moveToTrash: { title: "Перемещено в корзину", message: "Файл перемещен в корзину" },
      restore: { title: "Восстановлено", message: "Файл восстановлен" },
      create: { title: "Создано", message: "{{message}}" },
      update: { title: "Обновлено", message: "{{message}}" },
      validation: { title: "Ошибка проверки" },
      error: { title: "Ошибка" },
    },
  },
};
