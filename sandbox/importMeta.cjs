/** Jest runs modules in the old form, which doesn't know its own address: this puts it in. */
module.exports = ({ template }) => ({
  visitor: {
    MetaProperty(path) {
      path.replaceWith(template.expression.ast`({ url: require('node:url').pathToFileURL(__filename).href })`);
    },
  },
});
