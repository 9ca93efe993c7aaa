/** Rewrites late imports and module addresses for Jest, which runs modules in the old form and knows neither. */
module.exports = ({ template }) => ({
  pre(file) {
    // Makes the plugin that translates modules handle late imports too.
    file.set('@babel/plugin-proposal-dynamic-import', true);
  },
  visitor: {
    MetaProperty(path) {
      path.replaceWith(template.expression.ast`({ url: require('node:url').pathToFileURL(__filename).href })`);
    },
  },
});
