// Without a connection the provider's script is missing and the page stays blank.
if (window.TradingView) {
  window.chart = new window.TradingView.widget({
    symbol: 'BTCUSDT',
    interval: '15',
    container_id: 'tv_chart_container',
    locale: 'zh',
    theme: 'Light',
    style: 1,
    enable_publishing: false,
    allow_symbol_change: false,
    width: '100%',
    height: '100%',
  })
}
